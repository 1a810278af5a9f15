/*
 * Draws the title, the text and one row per language, or a loading or failed state in their place.
 * It holds no state: the screen around it owns the selection and the query, and gets each pressed
 * entry back through onLanguageSelect.
 */
import { View } from 'react-native';
import { LanguageField } from '#/features/account/components/language/LanguageField';
import { LoadFailed, Screen, ScreenStateLoading, SPACE, Styles, Text } from '#/shared/designSystem';
import type { LanguageEntry } from '#/shared/localization/core/api/languageEntry';
import { t } from '#/shared/localization/t';

type WelcomeLanguageScreenContentProps = {
  title: string;
  text: string;
  /** Absent while it loads. */
  languageList: readonly LanguageEntry[] | undefined;
  /** The field that tells the languages apart. */
  languageKey: keyof LanguageEntry;
  /** The selected language. */
  language: string | undefined;
  /** The language in force. */
  languageCurrent: string | undefined;
  /**
   * Gets the whole entry, so the caller takes the field it compares by, the same one it names in
   * languageKey.
   */
  onLanguageSelect: (language: LanguageEntry) => void;
  /** Given once the list couldn't be loaded. */
  onRetry?: () => Promise<unknown>;
};

/** The body of a screen that offers languages. */
export function WelcomeLanguageScreenContent({
  title,
  text,
  languageList,
  languageKey,
  language,
  languageCurrent,
  onLanguageSelect,
  onRetry,
}: WelcomeLanguageScreenContentProps) {
  // A list wins over a failure: if a refetch fails while earlier data is still there, the rows
  // stay. Only a failure with no list at all replaces the body, title included.
  if (onRetry && !languageList) {
    return (
      <Screen.Content contentContainerStyle={styles.failed}>
        <LoadFailed onRetry={onRetry} title={t('welcome.language.failed')} />
      </Screen.Content>
    );
  }
  // Selected and current are marked separately: with language 'de' and languageCurrent 'en', one
  // row is selected and another is current. An empty list counts as loaded and draws no rows, not
  // the loading state.
  return (
    <Screen.Content>
      <Text.Heading variant="h3">{title}</Text.Heading>
      <Text style={styles.text}>{text}</Text>
      {languageList ? (
        <View>
          {languageList.map((item, index) => (
            <LanguageField
              isCurrent={item[languageKey] === languageCurrent}
              isLastChild={index === languageList.length - 1}
              isSelected={item[languageKey] === language}
              key={item.code}
              language={item}
              onPress={onLanguageSelect}
            />
          ))}
        </View>
      ) : (
        <View style={styles.loading}>
          <ScreenStateLoading />
        </View>
      )}
    </Screen.Content>
  );
}

const styles = Styles.create({
  failed: { justifyContent: 'center' },
  text: { marginBottom: SPACE.l, marginTop: SPACE.s },
  loading: { flexGrow: 1 },
});
