#pragma once

class SimpleTweenAniBase;
class SimpleTweenBase;
class SimpleTweenGroup;
