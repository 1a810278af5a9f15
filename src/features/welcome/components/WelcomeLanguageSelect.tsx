/*
 * Draws a pressable language code with a chevron. A press first tells the caller, then opens the
 * choice either as a modal or as the WelcomeLanguageInterface route, depending on asModal.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import {
  type Color,
  Icon,
  modalLazy,
  modalPresent,
  Pressable,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/**
 * The modal's code is imported on demand, and then() picks its named export out of the loaded
 * module.
 */
const WelcomeLanguageInterfaceModal = modalLazy(() =>
  import('./WelcomeLanguageInterfaceModal').then((m) => m.WelcomeLanguageInterfaceModal),
);

type WelcomeLanguageSelectProps = {
  /** Chooses in a sheet instead of on a screen of its own. */
  asModal?: boolean;
  /**
   * Colours both the code and the chevron; without it both use 'text'.
   */
  contentColor?: Color;
  onPress?: () => void;
};

/** Shows the app's language and lets the user change it. */
export function WelcomeLanguageSelect({
  asModal = false,
  contentColor,
  onPress,
}: WelcomeLanguageSelectProps) {
  const { language } = useTranslation();
  const navigation = useNavigation();

  // onPress runs before anything opens, so the caller can react first. Only the modal path is
  // awaited; navigate returns at once.
  const select = async () => {
    onPress?.();
    if (asModal) await modalPresent(WelcomeLanguageInterfaceModal);
    else navigation.navigate('WelcomeLanguageInterface');
  };

  // For language 'en' the visible text is just "EN", so the label adds what a press does for
  // screen readers.
  return (
    <Pressable
      accessibilityLabel={`${language.toUpperCase()}: ${t('welcome.language.select')}`}
      isControl
      onPress={select}
      style={styles.select}
      testID="LanguageSelect"
    >
      <Text color={contentColor ?? 'text'} variant="body-l">
        {language.toUpperCase()}
      </Text>
      <Icon color={contentColor ?? 'text'} Icon={ChevronDown} size={20} />
    </Pressable>
  );
}

const styles = Styles.create({
  select: { alignItems: 'center', flexDirection: 'row', gap: 4, minHeight: 44 },
});
