#pragma once

class IDragObjectCell;
class IDragObjectClone;
class UIDragObjectBase;
