// The design system as one module for features. Inside the design system, import files directly.

// Themes, styles and tokens

export {
  CHART_TOOLTIP_EDGE,
  CHART_TOOLTIP_MARGIN,
  CHART_TOOLTIP_TOUCH_GAP,
  chartTooltipBoxAwayFromPointer,
  chartTooltipBoxClamp,
} from './core/chartTooltip';
export { clipboardRead, clipboardWrite } from './core/clipboard';
export {
  backgroundImageStyle,
  EdgeEffectEdge,
  EdgeEffectFill,
  edgeEffect,
  edgeEffectCompose,
  edgeEffectStyle,
} from './core/edgeEffect';
export {
  hapticPlay,
  hapticPlayError,
  hapticPlayPress,
  hapticPlaySliderMove,
} from './core/haptic/haptic';
export { PinActiveContext } from './core/PinActiveContext';
export { besideOrBelow } from './core/style/besideOrBelow';
export {
  INSETS_ZERO,
  type Insets,
  SCREEN_INSET_MIN,
  SCREEN_PADDING_BOTTOM,
  SCREEN_PADDING_HORIZONTAL_TOTAL,
  SCREEN_PADDING_LEFT,
  SCREEN_PADDING_RIGHT,
  SCREEN_PADDING_TOP,
  SCREEN_TOP_SECTION_PADDING_BOTTOM,
  screenInsetFromSafeArea,
  screenInsetTopWithoutHeader,
} from './core/style/insets';
export { motion } from './core/style/motion';
export { removeInsets } from './core/style/removeInsets';
export {
  StyleBreakpoint,
  type StyleScope,
  StyleScopeContext,
  StyleScopeProvider,
  ThemeProvider,
  useStyleBreakpoint,
  useStyleScope,
  useTheme,
  useThemeType,
} from './core/style/StyleScope';
export { Styles, stylesResolveCached } from './core/style/Styles';
export { useLiveStyle } from './core/style/useLiveStyle';
export { useStyles } from './core/style/useStyles';
export { TAB_CONTEXT_DEFAULT, TabContext } from './core/TabContext';
export {
  COLOR_BLACK,
  COLOR_TRANSPARENT,
  COLOR_WHITE,
  colorParse,
  colorRaw,
  colorToArgb,
  colorToHex,
  colorWithOpacity,
} from './core/theme/color';
export { ColorName, colorByName } from './core/theme/colorByName';
export { colorFromChange } from './core/theme/colorFromChange';
export { colorIsRaw, colorResolve, fontIsRaw, fontResolve } from './core/theme/colorResolve';
export type { ThemeColorName } from './core/theme/designSystemColor';
export {
  DesignSystemColorName,
  designSystemColorByName,
} from './core/theme/designSystemColorByName';
export {
  FONT_INERTA_BOLD,
  FONT_INTER_MEDIUM,
  FONT_INTER_NUMBERS,
  FONT_INTER_REGULAR,
  FONT_INTER_SEMIBOLD,
  FONT_IOSEVKA,
  FONT_MONTSERRAT_EXTRABOLD,
} from './core/theme/font';
export {
  getTheme,
  getThemeType,
  resolveThemeFromAppearance,
  themeTypeExpand,
  themeTypeIsValid,
} from './core/theme/getTheme';
export { SHADOW_L, SHADOW_M, SHADOW_S } from './core/theme/shadow';
export { type Color, type Theme, type ThemeType, themeDark, themeLight } from './core/theme/theme';
export { RADIUS, SPACE, TOUCH_AREA_MIN } from './core/theme/tokens';
export { useResolvedThemeType } from './core/theme/useResolvedThemeType';
export { uiComponentError } from './core/uiComponentError';
export { useDesignSystemGlobalHook } from './core/useDesignSystemGlobalHook';
export { useSkiaFont } from './core/useSkiaFont';
export {
  type ThemeSetting,
  uiStore,
  uiStoreActions,
  uiStoreHapticEnabled,
  useUIStoreTheme,
} from './store/uiStore';

// Text

export { Text, type TextProps } from './components/text/Text';
export { TextFormer } from './components/text/TextFormer';
export { TextNumber } from './components/text/TextNumber';
export { TextNumberCell } from './components/text/TextNumberCell';
export { TextNumberList } from './components/text/TextNumberList';
export { TextVirtual } from './components/text/TextVirtual';
export { type TextVariant, textVariantToStyle } from './components/text/textVariantToStyle';

// Icons and illustrations

export { CurrencyIcon } from './components/icon/CurrencyIcon';
export { CurrencyIconDefault } from './components/icon/CurrencyIconDefault';
export { Drawing } from './components/icon/Drawing';
export {
  type DrawingProps,
  ICON_SIZE_DEFAULT,
  Icon,
  type IconDrawing,
  type IconProps,
} from './components/icon/Icon';
export { IconFramed } from './components/icon/IconFramed';
export {
  SvgAlertFilled,
  SvgCheckFilled,
  SvgWaitingFilled,
  SvgWarningFilled,
} from './components/icon/statusDrawings';
export { IconAlert, IconCheck, IconCloseRed } from './components/icon/statusIcons';
export { SvgBullhead } from './components/illustration/SvgBullhead';
export { SvgDot } from './components/illustration/SvgDot';
export { SvgKxt } from './components/illustration/SvgKxt';
export { SvgNotAuthorized } from './components/illustration/SvgNotAuthorized';

// Pressables and buttons

export { ButtonIcon, type ButtonIconProps } from './components/button/ButtonIcon';
export { ButtonLoader } from './components/button/ButtonLoader';
export { ButtonRetry } from './components/button/ButtonRetry';
export { ButtonSimple } from './components/button/ButtonSimple';
export { ButtonSized, type ButtonSizedProps } from './components/button/ButtonSized';
export type { ButtonMember, ButtonProps } from './components/button/buttonFamily';
export { buttonPlainVariant } from './components/button/buttonPlainVariant';
export { buttonPressHandler } from './components/button/buttonPressHandler';
export { buttonPrimaryVariant } from './components/button/buttonPrimaryVariant';
export { buttonSecondaryFilledVariant } from './components/button/buttonSecondaryFilledVariant';
export { buttonSecondaryVariant } from './components/button/buttonSecondaryVariant';
export {
  type ButtonSize,
  baseButtonStyle,
  baseButtonTextStyle,
  buttonSizedGap,
  buttonSizedIconSize,
  buttonSizedPadding,
  buttonSizedStyle,
  buttonSizedTextVariant,
} from './components/button/buttonSized';
export {
  ButtonBuy,
  ButtonDelete,
  ButtonDeletePlain,
  ButtonDeleteSecondary,
  ButtonDeleteTransparent,
  ButtonOAuth,
  ButtonPlain,
  ButtonPlainLink,
  ButtonPlainPrimary,
  ButtonPlainSecondary,
  ButtonPrimary,
  ButtonPrimaryIconPrimary,
  ButtonPrimaryMarketing,
  ButtonPrimaryWhite,
  ButtonSecondary,
  ButtonSecondaryFilled,
  ButtonSecondaryWhiteA40,
  ButtonSell,
} from './components/button/buttons';
export { buttonTransparentVariant } from './components/button/buttonTransparentVariant';
export { useAutoLoading } from './components/button/useAutoLoading';
export { Pressable, type PressableProps } from './components/pressable/Pressable';
export {
  pressIndicationNone,
  pressIndicationScale,
  pressIndicationScaleFixed,
} from './components/pressable/pressIndication';
export { useBinaryControlHandle } from './components/pressable/useBinaryControlHandle';
export { useIsPressed } from './components/pressable/useIsPressed';

// Alerts, badges and results

export { AlertSimple, type AlertSimpleProps } from './components/alert/AlertSimple';
export {
  AlertAccent,
  AlertError,
  AlertPlain,
  AlertSuccess,
  AlertWarning,
} from './components/alert/alerts';
export { type AlertMember, alertVariant } from './components/alert/alertVariant';
export { BadgeChange } from './components/badge/BadgeChange';
export { BadgeGlassBorder } from './components/badge/BadgeGlassBorder';
export { BadgeSimple } from './components/badge/BadgeSimple';
export { badgeGlassBorderGeometry } from './components/badge/badgeGlassBorderGeometry';
export {
  BADGE_BORDER_RADIUS,
  BADGE_BORDER_WIDTH,
  type BadgeSize,
} from './components/badge/badgeSizes';
export {
  BadgeCritical,
  BadgeDefault,
  BadgeInfo,
  BadgeIntensive,
  BadgeLeverage,
  BadgeLoss,
  BadgeNeon,
  BadgeNeutral,
  BadgePerp,
  BadgeProfit,
  BadgePromo,
  BadgeSuccess,
  BadgeWarning,
} from './components/badge/badges';
export {
  BadgeContext,
  type BadgeMember,
  type BadgeProps,
  badgeVariant,
} from './components/badge/badgeVariant';
export { LoadAbsent } from './components/result/LoadAbsent';
export { LoadFailed } from './components/result/LoadFailed';
export {
  Result,
  ResultContext,
  type ResultMember,
  type ResultProps,
} from './components/result/Result';
export { ResultSimple, type ResultSimpleProps } from './components/result/ResultSimple';
export {
  ResultEmpty,
  ResultError,
  ResultInfo,
  ResultNotFound,
  ResultPending,
  ResultSuccess,
  ResultWarning,
  resultVariant,
} from './components/result/results';
export { useFailedResult } from './components/result/useFailedResult';

// Loading

export { BaseLoader } from './components/loader/BaseLoader';
export { Loader } from './components/loader/Loader';
export { LoaderBull } from './components/loader/LoaderBull';
export { LoaderProgress } from './components/loader/LoaderProgress';
export { BaseBone } from './components/skeleton/BaseBone';
export { BoneHeading } from './components/skeleton/BoneHeading';
export { BoneText } from './components/skeleton/BoneText';
export { makeBoneStyle } from './components/skeleton/makeBoneStyle';
export { Skeleton } from './components/skeleton/Skeleton';
export { SkeletonContext, useSkeletonContext } from './components/skeleton/SkeletonContext';

// System bars and animation

export { AnimationRive } from './components/animation/AnimationRive';
export { AnimationSection } from './components/animation/AnimationSection';
export { AnimationView } from './components/animation/AnimationView';
export { SystemBars } from './components/systemBars/SystemBars';
export {
  systemBarsEntryPop,
  systemBarsEntryPush,
  systemBarsEntryReplace,
  systemBarsScreenStyle,
  systemBarsThemeBarStyle,
  useSystemBarsScreenOptions,
  useSystemBarsScreenStyle,
} from './components/systemBars/systemBarsEntry';
export { useSystemBarsIsActive } from './components/systemBars/useSystemBarsIsActive';

// Tabs and rows

export { ButtonInfo } from './components/buttonSimple/ButtonInfo';
export { HistoryRowCopy } from './components/row/HistoryRowCopy';
export { RatioField } from './components/row/RatioField';
export { Row, type RowProps } from './components/row/Row';
export { RowContext } from './components/row/RowContext';
export { RowSimple } from './components/row/RowSimple';
export { RowToggle } from './components/row/RowToggle';
export { BaseTab } from './components/tab/BaseTab';
export { TabFilter } from './components/tab/TabFilter';
export { TabNavigation } from './components/tab/TabNavigation';
export { TabPager } from './components/tab/TabPager';
export { TabRadio } from './components/tab/TabRadio';
export { TabSimple } from './components/tab/TabSimple';
export { TabsSimple } from './components/tab/TabsSimple';
export type { TabContainerProps, TabMember, TabProps } from './components/tab/tabFamily';
export {
  type TabSize,
  tabBorderRadius,
  tabCounterSize,
  tabStyle,
  tabTitleVariant,
} from './components/tab/tabSize';

// Tables, steps, cards that open, carousels and progress

export { Accordion, type AccordionProps } from './components/accordion/Accordion';
export { AccordionSimple } from './components/accordion/AccordionSimple';
export { ACCORDION_ANIMATION_DURATION } from './components/accordion/accordionSize';
export { Carousel } from './components/carousel/Carousel';
export { CarouselIndicator } from './components/carousel/CarouselIndicator';
export { CarouselIndicatorSimple } from './components/carousel/CarouselIndicatorSimple';
export {
  CAROUSEL_INDICATOR_ACTIVE_WIDTH_M,
  CAROUSEL_INDICATOR_ACTIVE_WIDTH_S,
  CAROUSEL_INDICATOR_DOT_SIZE_M,
  CAROUSEL_INDICATOR_DOT_SIZE_S,
  CAROUSEL_INDICATOR_GAP_M,
  CAROUSEL_INDICATOR_GAP_S,
  carouselIndicatorDotActiveAmount,
} from './components/carousel/carouselIndicator';
export { ProgressBar } from './components/progressBar/ProgressBar';
export { RoadmapLandingContent, RoadmapProductContent } from './components/roadmap/RoadmapContent';
export { RoadmapLandingBadge } from './components/roadmap/RoadmapLandingBadge';
export { RoadmapProduct } from './components/roadmap/RoadmapProduct';
export { RoadmapProductBadge } from './components/roadmap/RoadmapProductBadge';
export { RoadmapProductLine } from './components/roadmap/RoadmapProductLine';
export { RowBoundary, rowRenderGuard } from './components/scroll/RowBoundary';
export { SortableRows } from './components/sortable/SortableRows';
export { StepperCounter, StepperCounterContent } from './components/stepper/StepperCounter';
export { StepperCounterBadge } from './components/stepper/StepperCounterBadge';
export { StepperCounterLine } from './components/stepper/StepperCounterLine';
export {
  StepperInfo,
  StepperInfoBadge,
  StepperInfoContent,
  StepperInfoLine,
} from './components/stepper/StepperInfo';
export {
  StepperStatic,
  StepperStaticBadge,
  StepperStaticContent,
  StepperStaticLine,
} from './components/stepper/StepperStatic';
export { type StepperStep, stepperRenderSteps } from './components/stepper/stepperRenderSteps';
export { BaseTable, TableCell } from './components/table/BaseTable';
export { HTable } from './components/table/HTable';
export { VTable } from './components/table/VTable';
export { VTableContext } from './components/table/VTableContext';

// Fields, controls and forms

export { ChatInput } from './components/chatInput/ChatInput';
export { ChatInputAction } from './components/chatInput/ChatInputAction';
export { ChatInputHint } from './components/chatInput/ChatInputHint';
export { chatInputSendIndication } from './components/chatInput/chatInputSendIndication';
export { BinaryControlSimple } from './components/control/BinaryControlSimple';
export { Checkbox } from './components/control/Checkbox';
export { ChoiceRow } from './components/control/ChoiceRow';
export { Radio } from './components/control/Radio';
export { Toggle } from './components/control/Toggle';
export { Field } from './components/field/Field';
export { FieldBody } from './components/field/FieldBody';
export { FieldButton } from './components/field/FieldButton';
export { FieldButtonClear } from './components/field/FieldButtonClear';
export { FieldButtonPaste } from './components/field/FieldButtonPaste';
export { FieldContainer } from './components/field/FieldContainer';
export { FieldError } from './components/field/FieldError';
export { FieldGroup } from './components/field/FieldGroup';
export { FieldIcon } from './components/field/FieldIcon';
export { FieldInput, type FieldInputProps } from './components/field/FieldInput';
export { FieldLabel } from './components/field/FieldLabel';
export { FieldLabelMax } from './components/field/FieldLabelMax';
export { FieldText } from './components/field/FieldText';
export type { FieldSize } from './components/field/fieldSize';
export { type FieldInputFilter, inputFilterValue } from './components/field/inputFilterValue';
export { FieldDropList, type FieldDropListProps } from './components/fieldInput/FieldDropList';
export { FieldHeading } from './components/fieldInput/FieldHeading';
export { FieldInputArea } from './components/fieldInput/FieldInputArea';
export { FieldInputEmailCode } from './components/fieldInput/FieldInputEmailCode';
export {
  FieldInputPassword,
  type FieldInputPasswordProps,
} from './components/fieldInput/FieldInputPassword';
export { FieldInputPaste } from './components/fieldInput/FieldInputPaste';
export { FieldInputSearch } from './components/fieldInput/FieldInputSearch';
export {
  FieldInputSimple,
  type FieldInputSimpleProps,
} from './components/fieldInput/FieldInputSimple';
export { FieldInputTotp } from './components/fieldInput/FieldInputTotp';
export { FieldMaxButton } from './components/fieldInput/FieldMaxButton';
export { FormCheckbox } from './components/formHeadless/FormCheckbox';
export { FormFieldAmount } from './components/formHeadless/FormFieldAmount';
export { FormFieldInputArea } from './components/formHeadless/FormFieldInputArea';
export { FormFieldInputEmailCode } from './components/formHeadless/FormFieldInputEmailCode';
export { FormFieldInputPassword } from './components/formHeadless/FormFieldInputPassword';
export { FormFieldInputPaste } from './components/formHeadless/FormFieldInputPaste';
export { FormFieldInputSearch } from './components/formHeadless/FormFieldInputSearch';
export { FormFieldInputSimple } from './components/formHeadless/FormFieldInputSimple';
export { FormFieldInputTotp } from './components/formHeadless/FormFieldInputTotp';
export { FormModal } from './components/formHeadless/FormModal';
export { FormSubmitButton } from './components/formHeadless/FormSubmitButton';
export { type FormEdits, recordFollow } from './components/formHeadless/formEdits';
export {
  formErrorForField,
  formErrorListForField,
  formErrorMessage,
} from './components/formHeadless/formErrors';
export {
  type FormSubmit,
  formHandleSubmitError,
} from './components/formHeadless/formHandleSubmitError';
export { formRefusalSignal } from './components/formHeadless/formRefusalSignal';
export { formSubmitErrorsReplace } from './components/formHeadless/formSubmitErrors';
export type {
  FormError,
  FormFieldName,
  FormFieldProps,
  FormHandle,
  FormHandleOptions,
  FormSubmitMeta,
} from './components/formHeadless/formTypes';
export { formUnitChange } from './components/formHeadless/formUnitChange';
export {
  formEventFieldDidChange,
  formStateGetFieldValue,
  useFormState,
  useFormValue,
} from './components/formHeadless/formValues';
export { ModalRename } from './components/formHeadless/ModalRename';
export { useForm } from './components/formHeadless/useForm';
export { useFormField, useFormFieldAs } from './components/formHeadless/useFormField';
export { useFormFieldSync } from './components/formHeadless/useFormFieldSync';
export {
  type FormTextInputProps,
  useFormTextInput,
} from './components/formHeadless/useFormTextInput';
export { CheckboxForm } from './components/formSchema/CheckboxForm';
export { FieldFormInput, type FieldFormInputProps } from './components/formSchema/FieldFormInput';
export { FieldFormInputEmailCode } from './components/formSchema/FieldFormInputEmailCode';
export { FieldFormInputPassword } from './components/formSchema/FieldFormInputPassword';
export { FieldFormInputPaste } from './components/formSchema/FieldFormInputPaste';
export { FieldFormInputSearch } from './components/formSchema/FieldFormInputSearch';
export { FieldFormInputSimple } from './components/formSchema/FieldFormInputSimple';
export { FieldFormInputTotp } from './components/formSchema/FieldFormInputTotp';
export { FieldFormTextArea } from './components/formSchema/FieldFormTextArea';
export { formHandleError } from './components/formSchema/formHandleError';
export { PasswordBadges } from './components/formSchema/PasswordBadges';
export type { SchemaFieldProps } from './components/formSchema/schemaFieldProps';
export { useFormSync } from './components/formSchema/useFormSync';
export { useSchemaField } from './components/formSchema/useSchemaField';
export { useZodForm } from './components/formSchema/useZodForm';
export { TextInputGlyph } from './components/glyphInput/TextInputGlyph';
export { TextInputGlyphsMeasurer } from './components/glyphInput/TextInputGlyphsMeasurer';
export {
  textInputGlyphsFit,
  textInputGlyphsVisibleCount,
} from './components/glyphInput/textInputGlyphsFit';
export { arrowKeySteps } from './components/slider/arrowKeySteps';
export { SingleValueSlider } from './components/slider/SingleValueSlider';
export { Slider, type SliderProps } from './components/slider/Slider';

// Screens, scrolling, modals and toasts

export { FullWidth } from './components/insets/FullWidth';
export { RemoveInsets } from './components/insets/RemoveInsets';
export { useColumnMargin } from './components/insets/useColumnMargin';
export { useInsets } from './components/insets/useInsets';
export { useRemoveInsets } from './components/insets/useRemoveInsets';
export { useRemoveInsetsScrollView } from './components/insets/useRemoveInsetsScrollView';
export { Modal } from './components/modal/Modal';
export { ModalConfirm } from './components/modal/ModalConfirm';
export { confirmedCheck, ModalConfirmRecord } from './components/modal/ModalConfirmRecord';
export { ModalInfo } from './components/modal/ModalInfo';
export { ModalProvider } from './components/modal/ModalProvider';
export { ModalTransparent } from './components/modal/ModalTransparent';
export { ModalScreen } from './components/modalScreen/ModalScreen';
export { ModalScreenContext } from './components/modalScreen/ModalScreenContext';
export { POPOVER_GAP, popoverLayout } from './components/popover/popoverLayout';
export { PopoverPlacement } from './components/popover/popoverPlacement';
export { popoverPresent } from './components/popover/popoverPresent';
export { ModalConfirmResult } from './components/result/ModalConfirmResult';
export { ModalResult } from './components/result/ModalResult';
export { ACCESSIBILITY_LABEL_NONE } from './components/screen/accessibilityLabelNone';
export { Card, Divider } from './components/screen/Card';
export { KEYBOARD_MOVE_DURATION, keyboardHeight } from './components/screen/keyboardHeight';
export { Screen, type ScreenProps } from './components/screen/Screen';
export { ScreenBelowHeader } from './components/screen/ScreenBelowHeader';
export {
  ScreenContext,
  type ScreenContextValue,
  ScreenCoverContext,
  ScreenHeaderContext,
  ScreenOwnHeaderContext,
} from './components/screen/ScreenContext';
export { ScreenName } from './components/screen/ScreenName';
export { ScreenPagedList } from './components/screen/ScreenPagedList';
export { ScreenParts } from './components/screen/ScreenPart';
export { ScreenStateAbsent } from './components/screen/ScreenStateAbsent';
export { ScreenStateFailed } from './components/screen/ScreenStateFailed';
export { ScreenStateHiddenLite } from './components/screen/ScreenStateHiddenLite';
export { ScreenStateLoading } from './components/screen/ScreenStateLoading';
export {
  ResultNotAuthorized,
  ScreenStateNotAuthorized,
} from './components/screen/ScreenStateNotAuthorized';
export { ScreenStateNotAvailable } from './components/screen/ScreenStateNotAvailable';
export { ScreenStateNotFound } from './components/screen/ScreenStateNotFound';
export { ScreenStateResult } from './components/screen/ScreenStateResult';
export { ScreenTab } from './components/screen/ScreenTab';
export type { ScreenMember } from './components/screen/screenMember';
export { useScreenContentWidth } from './components/screen/useScreenContentWidth';
export { useScreenOwnHeader } from './components/screen/useScreenOwnHeader';
export { useScreenRegister } from './components/screen/useScreenRegister';
export { BaseFlashList, type BaseFlashListProps } from './components/scroll/BaseFlashList';
export { BaseScrollView, type BaseScrollViewProps } from './components/scroll/BaseScrollView';
export { NestedFlashList, type NestedFlashListProps } from './components/scroll/NestedFlashList';
export { NestedScroll } from './components/scroll/NestedScroll';
export { NestedScrollContent } from './components/scroll/NestedScrollContent';
export { NestedScrollContext } from './components/scroll/NestedScrollContext';
export { NestedScrollFrame } from './components/scroll/NestedScrollFrame';
export { PageFooter, pageNextAsk, usePagesSeek } from './components/scroll/PageFooter';
export { ReachMark } from './components/scroll/ReachMark';
export { ThreadList, type ThreadListHandle } from './components/scroll/ThreadList';
export { useNestedScrollPager } from './components/scroll/useNestedScrollPager';
export { useRefreshControl } from './components/scroll/useRefreshControl';
export { ToastCloseIndicator } from './components/toast/ToastCloseIndicator';
export { ToastProvider } from './components/toast/ToastProvider';
export {
  toastErrorShow,
  toastInfoShow,
  toastSuccessShow,
  toastWarningShow,
} from './components/toast/toastShow';
export { ModalClosedError } from './core/modal/ModalClosedError';
export {
  MODAL_BACKDROP_OPACITY,
  MODAL_BORDER_RADIUS,
  MODAL_CLOSE_DURATION,
  MODAL_EDGE_EFFECT_HEIGHT,
  MODAL_INSET_MIN,
  MODAL_PADDING_BOTTOM,
  MODAL_PADDING_HORIZONTAL_TOTAL,
  MODAL_PADDING_LEFT,
  MODAL_PADDING_RIGHT,
  MODAL_PADDING_TOP,
  MODAL_SCREEN_TOP_GAP,
} from './core/modal/modalConstants';
export { useStore } from './core/modal/useStore';
export { keyboardDismissAndWait } from './store/modal/keyboardDismissAndWait';
export {
  ModalContext,
  ModalProviderContext,
  ModalProviderSingleContext,
} from './store/modal/ModalProviderContext';
export { modalLazy } from './store/modal/modalLazy';
export { modalPresent, modalPresentWithHandle, modalShow } from './store/modal/modalPresent';
export {
  modalDismissAll,
  modalIsAnyPresented,
  modalStore,
  modalStoreHasModal,
  modalWaitUntilNonePresented,
} from './store/modal/modalStore';
export type { ModalProps } from './store/modal/modalTypes';
export { useModalQueue } from './store/modal/useModalQueue';

// Counters, countdowns and QR codes

export { Countdown } from './components/counter/Countdown';
export { CountdownItem } from './components/counter/CountdownItem';
export { Counter } from './components/counter/Counter';
export { QRCode } from './components/qrCode/QRCode';
export { qrCodeMutation } from './components/qrCode/qrCodeMutation';

// Charts

export { abbreviateChartNumber } from './components/chart/abbreviateChartNumber';
export { Chart } from './components/chart/Chart';
export { ChartTooltipBox } from './components/chart/ChartTooltipBox';
export { ChartTooltipCell } from './components/chart/ChartTooltipCell';
export { ChartTooltipDot } from './components/chart/ChartTooltipDot';
export { ChartTooltipGuide } from './components/chart/ChartTooltipGuide';
export { ChartTooltipOverlay } from './components/chart/ChartTooltipOverlay';
export {
  type ChartDims,
  type ChartInstance,
  type ChartOption,
  chartMake,
} from './components/chart/chartMake';
export { chartTooltipMake } from './components/chart/chartTooltipMake';
export { formatYValue } from './components/chart/formatYValue';
export { getDefaultTooltip } from './components/chart/getDefaultTooltip';
export { getDefaultYAxis } from './components/chart/getDefaultYAxis';
export { getDistance } from './components/chart/getDistance';
export { getEmptyChartData } from './components/chart/getEmptyChartData';
export {
  miningPoolChartAreaStyle,
  miningPoolChartMarkLine,
  miningPoolChartMarkLineLabel,
  miningPoolChartYAxis,
  miningPoolPerformanceChartDataFindMaxUnit,
} from './components/chart/miningPoolChart';
export { type ChartHover, useChartHover } from './components/chart/useChartHover';
export {
  type ChartLabelFormatter,
  xAxisFormatterFn,
} from './components/chart/xAxisFormatterFn';

// Calendar

export { calendarDateFormat } from './components/calendar/calendarDateFormat';
export { DateRangeList } from './components/calendar/DateRangeList';

// Tours and stories

export { Story } from './components/storyTimer/Story';
export { TooltipAction } from './components/tour/TooltipAction';
export { TooltipColorScheme } from './components/tour/TooltipColorScheme';
export { TooltipContext } from './components/tour/TooltipContext';
export { TooltipPressable } from './components/tour/TooltipPressable';
export { TooltipProvider } from './components/tour/TooltipProvider';
export { TooltipView } from './components/tour/TooltipView';
export type { TooltipHandle, TooltipStep } from './components/tour/tooltipTypes';
export { useTooltip } from './components/tour/useTooltip';

// Hooks

export { useLiveTiming } from './components/animation/useLiveTiming';
export { useAnnounced } from './components/hooks/useAnnounced';
export { useDebouncedValue } from './components/hooks/useDebouncedValue';
export { useDisableBack } from './components/hooks/useDisableBack';
export { useKeyboard } from './components/hooks/useKeyboard';
export { useOnce } from './components/hooks/useOnce';
export { useSearch } from './components/hooks/useSearch';
export { useSlide } from './components/hooks/useSlide';
export { useThrottled } from './components/hooks/useThrottled';
export { useWheelTurn } from './components/hooks/useWheelTurn';
