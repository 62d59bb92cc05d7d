#pragma once

class BehaviourEx;
