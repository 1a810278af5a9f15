/*
 * Lists the interface languages and applies the one tapped, resolving the modal once the change
 * has succeeded. Until the list arrives, or if it fails, LoadAbsent takes its place with the
 * query's error and refetch.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { LanguageField } from '#/features/account/components/language/LanguageField';
import { languageInterfaceChange } from '#/features/account/components/language/languageInterfaceChange';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { LoadAbsent, Modal, type ModalProps, Styles } from '#/shared/designSystem';
import type { LanguageEntry } from '#/shared/localization/core/api/languageEntry';
import { languageInterfaceListQuery } from '#/shared/localization/core/api/languageInterfaceListQuery';
import { t } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import { languageCaptureInterfaceScreenShown } from '../utils/welcomeCapture';

/** Changes the app's language with one tap. */
export function WelcomeLanguageInterfaceModal({ onReject, onResolve }: ModalProps) {
  const { language } = useTranslation();
  const { data: languages, error, refetch } = useQuery(languageInterfaceListQuery());
  // The iso being applied, or null when no change is running.
  const [chosen, setChosen] = useState<string | null>(null);
  useEffect(() => languageCaptureInterfaceScreenShown(), []);

  // Returns at once while an earlier choice is being applied. If the change answers false, the
  // modal stays open and the selection falls back to the current language.
  const choose = async ({ iso }: LanguageEntry) => {
    if (chosen) return;
    setChosen(iso);
    const hasChanged = await languageInterfaceChange(iso);
    setChosen(null);
    if (hasChanged) onResolve();
  };

  // With 'en' in use and 'de' tapped, `isSelected` moves to 'de' at once, while `isCurrent` stays
  // on 'en' until the app's language really changes.
  return (
    <Modal onClose={onReject} testID="WelcomeLanguageInterfaceModal">
      <Modal.Content>
        <Modal.Title>{t('welcome.language.interface.title')}</Modal.Title>
        {languages?.map((item, index) => (
          <LanguageField
            isCurrent={item.iso === language}
            isLastChild={index === languages.length - 1}
            isSelected={item.iso === (chosen ?? language)}
            key={item.code}
            language={item}
            onPress={choose}
          />
        ))}
        {!languages && (
          <View style={styles.waiting}>
            <LoadAbsent query={{ error, refetch }} title={t('welcome.language.failed')} />
          </View>
        )}
      </Modal.Content>
    </Modal>
  );
}

const styles = Styles.create({
  waiting: { alignItems: 'center', justifyContent: 'center', minHeight: 168 },
});
