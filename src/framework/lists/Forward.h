#pragma once

class UIScrollCell;
class UIScrollContent;
class UIScrollContentBase;
