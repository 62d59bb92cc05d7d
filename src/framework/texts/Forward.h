#pragma once

class UICombinedTextConverter;
class UILanguageConverter;
class UITextConverter;
