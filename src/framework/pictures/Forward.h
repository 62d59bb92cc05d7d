#pragma once

class ImageEx;
class RawImageEx;
