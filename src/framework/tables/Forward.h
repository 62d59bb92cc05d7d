#pragma once

class MasterTable;
