// The design system as one module for features. Inside the design system, import files directly.

// Themes, styles and tokens

export { CHART_TOOLTIP_EDGE, CHART_TOOLTIP_MARGIN, CHART_TOOLTIP_TOUCH_GAP, chartTooltipBoxClamp, chartTooltipBoxAwayFromPointer } from './core/chartTooltip';
export { clipboardRead, type ClipboardWriteOptions, clipboardWrite } from './core/clipboard';
export { EdgeEffectEdge, EdgeEffectFill, type EdgeEffectOptions, edgeEffect, edgeEffectStyle, edgeEffectCompose } from './core/edgeEffect';
export { hapticPlay, hapticPlayPress, hapticPlaySliderMove, hapticPlayError } from './core/haptic/haptic';
export { PinActiveContext } from './core/PinActiveContext';
export { type EdgeInsets, type Insets, INSETS_ZERO, SCREEN_PADDING_TOP, SCREEN_PADDING_LEFT, SCREEN_PADDING_RIGHT, SCREEN_PADDING_BOTTOM, SCREEN_INSET_MIN, SCREEN_TOP_SECTION_PADDING_BOTTOM, SCREEN_PADDING_HORIZONTAL_TOTAL, screenInsetFromSafeArea, screenInsetTopWithoutHeader } from './core/style/insets';
export { motion } from './core/style/motion';
export { type RemoveInsetsOptions, removeInsets } from './core/style/removeInsets';
export { StyleBreakpoint, type StyleScope, StyleScopeContext, useStyleScope, useStyleBreakpoint, useTheme, useThemeType, StyleScopeProvider, ThemeProvider } from './core/style/StyleScope';
export { type ScopeSheet, Styles, stylesResolveCached } from './core/style/Styles';
export { useStyles } from './core/style/useStyles';
export { TAB_CONTEXT_DEFAULT, TabContext } from './core/TabContext';
export { colorRaw, COLOR_WHITE, COLOR_BLACK, COLOR_TRANSPARENT, colorWithOpacity, colorToHex, colorToArgb } from './core/theme/color';
export { ColorName, colorByName } from './core/theme/colorByName';
export { colorFromChange } from './core/theme/colorFromChange';
export { colorIsRaw, colorResolve, type Font, fontIsRaw, fontResolve } from './core/theme/colorResolve';
export { type ThemeColorName } from './core/theme/designSystemColor';
export { DesignSystemColorName, type DesignSystemColorShade, designSystemColorByName } from './core/theme/designSystemColorByName';
export { FONT_INERTA_BOLD, FONT_INTER_MEDIUM, FONT_INTER_NUMBERS, FONT_INTER_REGULAR, FONT_INTER_SEMIBOLD, FONT_IOSEVKA, FONT_MONTSERRAT_EXTRABOLD, type FontKey } from './core/theme/font';
export { resolveThemeFromAppearance, getThemeType, getTheme, themeTypeExpand, themeTypeIsValid } from './core/theme/getTheme';
export { SHADOW_S, SHADOW_M, SHADOW_L } from './core/theme/shadow';
export { type ThemeType, type Theme, type Color, themeDark, themeLight } from './core/theme/theme';
export { themeCached } from './core/theme/themeCached';
export { SPACE, RADIUS, TOUCH_AREA_MIN } from './core/theme/tokens';
export { useResolvedThemeType } from './core/theme/useResolvedThemeType';
export { uiComponentError } from './core/uiComponentError';
export { useDesignSystemGlobalHook } from './core/useDesignSystemGlobalHook';
export { useSkiaFont } from './core/useSkiaFont';
export { type ThemeSetting, uiStore, uiStoreActions, uiStoreHapticEnabled, useUIStoreTheme } from './store/uiStore';

// Text

export { type TextProps, Text } from './components/text/Text';
export { TextNumber } from './components/text/TextNumber';
export { TextNumberFontContext, TextNumberCell } from './components/text/TextNumberCell';
export { type TextNumberListProps, TextNumberList } from './components/text/TextNumberList';
export { type TextVirtualProps, TextVirtual } from './components/text/TextVirtual';
export { type TextVariant, textVariantToStyle } from './components/text/textVariantToStyle';

// Icons and illustrations

export { type CurrencyIconProps, CurrencyIcon } from './components/icon/CurrencyIcon';
export { type CurrencyIconDefaultProps, CurrencyIconDefault } from './components/icon/CurrencyIconDefault';
export { Drawing } from './components/icon/Drawing';
export { ICON_SIZE_DEFAULT, type DrawingProps, type IconDrawing, type IconProps, Icon } from './components/icon/Icon';
export { IconFramed } from './components/icon/IconFramed';
export { SvgAlertFilled, SvgWarningFilled, SvgCheckFilled, SvgCloseFilled, SvgWaitingFilled, SvgInfoFilled } from './components/icon/statusDrawings';
export { IconAlert, IconCheck, IconCloseRed } from './components/icon/statusIcons';
export { SvgCoin } from './components/icon/SvgCoin';
export { SvgBullhead } from './components/illustration/SvgBullhead';
export { SvgDot } from './components/illustration/SvgDot';
export { SvgEmpty } from './components/illustration/SvgEmpty';
export { SvgKxt } from './components/illustration/SvgKxt';
export { SvgNotAuthorized } from './components/illustration/SvgNotAuthorized';

// Pressables and buttons

export { type ButtonIconProps, ButtonIcon } from './components/button/ButtonIcon';
export { type ButtonLoaderProps, ButtonLoader } from './components/button/ButtonLoader';
export { type ButtonSizedProps, ButtonSized } from './components/button/ButtonSized';
export { type ButtonProps, type ButtonMember } from './components/button/buttonFamily';
export { buttonPlainVariant } from './components/button/buttonPlainVariant';
export { buttonPressHandler } from './components/button/buttonPressHandler';
export { buttonPrimaryVariant } from './components/button/buttonPrimaryVariant';
export { buttonSecondaryFilledVariant } from './components/button/buttonSecondaryFilledVariant';
export { buttonSecondaryVariant } from './components/button/buttonSecondaryVariant';
export { type ButtonSize, baseButtonStyle, baseButtonTextStyle, buttonSizedPadding, buttonSizedGap, buttonSizedStyle, buttonSizedTextVariant, buttonSizedIconSize } from './components/button/buttonSized';
export { ButtonPrimary, ButtonBuy, ButtonSell, ButtonDelete, ButtonOAuth, ButtonPrimaryIconPrimary, ButtonPrimaryMarketing, ButtonPrimaryWhite, ButtonPlain, ButtonPlainPrimary, ButtonPlainSecondary, ButtonPlainLink, ButtonDeletePlain, ButtonSecondary, ButtonDeleteSecondary, ButtonSecondaryWhiteA40, ButtonDeleteTransparent, ButtonSecondaryFilled } from './components/button/buttons';
export { buttonTransparentVariant } from './components/button/buttonTransparentVariant';
export { useAutoLoading } from './components/button/useAutoLoading';
export { type PressableProps, Pressable } from './components/pressable/Pressable';
export { type TransformList, type PressIndicationStyle, type PressIndication, pressIndicationScale, pressIndicationScaleFixed, pressIndicationNone } from './components/pressable/pressIndication';
export { type BinaryControlHandle, useBinaryControlHandle } from './components/pressable/useBinaryControlHandle';
export { useIsPressed } from './components/pressable/useIsPressed';

// Alerts, badges and results

export { type AlertSimpleProps, AlertSimple } from './components/alert/AlertSimple';
export { AlertAccent, AlertError, AlertPlain, AlertSuccess, AlertWarning } from './components/alert/alerts';
export { type AlertMember, alertVariant } from './components/alert/alertVariant';
export { type BadgeChangeProps, BadgeChange } from './components/badge/BadgeChange';
export { BadgeGlassBorder } from './components/badge/BadgeGlassBorder';
export { type BadgeSimpleProps, BadgeSimple } from './components/badge/BadgeSimple';
export { badgeGlassBorderGeometry } from './components/badge/badgeGlassBorderGeometry';
export { BADGE_BORDER_RADIUS, BADGE_BORDER_WIDTH, type BadgeSize } from './components/badge/badgeSizes';
export { BadgeCritical, BadgeDefault, BadgeInfo, BadgeIntensive, BadgeLeverage, BadgeLoss, BadgeNeon, BadgeNeutral, BadgePerp, BadgeProfit, BadgePromo, BadgeSuccess, BadgeWarning } from './components/badge/badges';
export { type BadgeProps, type BadgeMember, type BadgeContextValue, BadgeContext, badgeVariant } from './components/badge/badgeVariant';
export { type ResultSize, type ResultProps, ResultContext, Result, type ResultMember } from './components/result/Result';
export { type ResultSimpleProps, ResultSimple } from './components/result/ResultSimple';
export { ResultEmpty, ResultError, ResultInfo, ResultNotFound, ResultPending, ResultSuccess, ResultWarning } from './components/result/results';

// Loading

export { BaseLoader } from './components/loader/BaseLoader';
export { type LoaderProps, Loader } from './components/loader/Loader';
export { LoaderBull } from './components/loader/LoaderBull';
export { type LoaderProgressProps, LoaderProgress } from './components/loader/LoaderProgress';
export { type BaseBoneProps, BaseBone } from './components/skeleton/BaseBone';
export { type BoneHeadingProps, BoneHeading } from './components/skeleton/BoneHeading';
export { type BoneTextProps, BoneText } from './components/skeleton/BoneText';
export { makeBoneStyle } from './components/skeleton/makeBoneStyle';
export { Skeleton } from './components/skeleton/Skeleton';
export { type SkeletonValue, useSkeletonContext, SkeletonContext } from './components/skeleton/SkeletonContext';

// System bars and animation

export { AnimationView } from './components/animation/AnimationView';
export { SystemBars } from './components/systemBars/SystemBars';
export { type SystemBarStyle, systemBarsScreenStyle, systemBarsThemeBarStyle, systemBarsEntryPush, systemBarsEntryReplace, systemBarsEntryPop, useSystemBarsScreenOptions, useSystemBarsScreenStyle } from './components/systemBars/systemBarsEntry';
export { useSystemBarsIsActive } from './components/systemBars/useSystemBarsIsActive';
