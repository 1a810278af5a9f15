/*
 * Shows one language as a row to choose: isSelected marks the row, while isCurrent only adds a
 * text at its right.
 */
import { RatioField } from '#/shared/designSystem';
import type { LanguageEntry } from '#/shared/localization/core/api/languageEntry';
import { t } from '#/shared/localization/t';

type LanguageFieldProps = {
  language: LanguageEntry;
  /** The language in force. */
  isCurrent: boolean;
  /**
   * Apart from isCurrent, since a row can be marked while another language is still in force.
   */
  isSelected: boolean;
  isLastChild?: boolean;
  onPress: (language: LanguageEntry) => void;
};

/** One language of a list to choose from. */
export function LanguageField({
  language,
  isCurrent,
  isSelected,
  isLastChild = false,
  onPress,
}: LanguageFieldProps) {
  return (
    <RatioField
      isLast={isLastChild}
      isSelected={isSelected}
      onPress={() => onPress(language)}
      rightText={isCurrent ? t('languages.field.current') : undefined}
      testID={`LanguageOption-${language.code}`}
      text={language.name}
    />
  );
}
