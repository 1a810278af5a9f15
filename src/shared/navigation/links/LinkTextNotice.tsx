import { useEffect, useState } from 'react';
import { AlertWarning, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { linkTextForget, linkTextsStore } from './linkTexts';

type LinkTextNoticeProps = {
  /** The parameter that links fill in. */
  name: string;
  /** What its field shows now. */
  text: string | undefined;
};

/** Says that a field's text came from a link, until the user changes it or closes the form. */
export function LinkTextNotice({ name, text }: LinkTextNoticeProps) {
  const isNew = useStore(linkTextsStore, (texts) => Boolean(text) && texts[name] === text);
  // The next link may write into another form, whose parameter has the same name.
  const [marked, setMarked] = useState<string>();
  const mark = isNew || marked === text ? text : undefined;
  if (mark !== marked) setMarked(mark);
  const isShown = Boolean(mark);

  useEffect(
    () => (isShown && text ? () => linkTextForget(name, text) : undefined),
    [isShown, name, text],
  );

  return isShown ? (
    <AlertWarning testID="LinkTextNotice">
      <AlertWarning.Text>{t('links.filled')}</AlertWarning.Text>
    </AlertWarning>
  ) : null;
}
