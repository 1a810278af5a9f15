import { useEffect, useRef } from 'react';
import { AlertWarning, useStore } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { linkTextForget, linkTextsStore } from './linkTexts';

type LinkTextNoticeProps = {
  /** The parameter that links fill in. */
  name: string;
  /** What its field shows now. */
  text: string | undefined;
};

/** Says that a field's text came from a link, until the user changes it. */
export function LinkTextNotice({ name, text }: LinkTextNoticeProps) {
  const { t } = useTranslation();
  const isShown = useStore(linkTextsStore, (texts) => Boolean(text) && texts[name] === text);
  const wasShown = useRef(false);

  useEffect(() => {
    if (wasShown.current && !isShown) linkTextForget(name);
    wasShown.current = isShown;
  }, [isShown, name]);

  return isShown ? (
    <AlertWarning testID="LinkTextNotice">
      <AlertWarning.Text>{t('links.filled')}</AlertWarning.Text>
    </AlertWarning>
  ) : null;
}
