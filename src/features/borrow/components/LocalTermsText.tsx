// The terms that some regions want accepted once, before earning or borrowing.
import { type ReactNode, useState } from 'react';
import { browserOpen } from '#/platform/browserOpen';
import {
  BinaryControlSimple,
  ButtonSimple,
  Checkbox,
  ResultInfo,
  Screen,
  type ScreenProps,
  TextVirtual,
} from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';

/**
 * The text between the link's tags arrives as children from the translation, so the elements below
 * are written without any. The server's address is read at the press, not at render, and is joined
 * to the path as it is: the path has to begin with a slash.
 */
function TermsLink({ children, path }: { children?: ReactNode; path: string }) {
  return (
    <TextVirtual
      accessibilityRole="link"
      color="link"
      onPress={() => browserOpen(`${envServer().frontend}${path}`)}
      style={{ textDecorationLine: 'underline' }}
    >
      {children}
    </TextVirtual>
  );
}

/**
 * The names BorrowTerms and Terms have to match the tags used in the translated text, in each
 * language; a renamed tag would lose its link. The sentence stays whole in the translation, so
 * translators can place the links where their grammar wants them.
 */
export function LocalTermsText() {
  return (
    <BaseTrans
      components={{
        BorrowTerms: <TermsLink path="/terms/crypto-borrow" />,
        Terms: <TermsLink path="/terms" />,
      }}
      i18nKey="localTerms.text"
      parent={ResultInfo.Text}
    />
  );
}

type LocalTermsStateProps = ScreenProps & { agreeText: string; onAgree: () => void; title: string };

/** Stands for a screen until the user has agreed. */
export function LocalTermsState({ agreeText, onAgree, title, ...props }: LocalTermsStateProps) {
  // Kept in the component alone, so the box starts unticked each time this state is mounted.
  // Remembering the consent is up to onAgree.
  const [isTicked, setIsTicked] = useState(false);
  // The remaining screen props are passed through, so this state can take the place of a screen
  // with the same settings. The button stays disabled until the box is ticked, and is disabled
  // again if the tick is removed.
  return (
    <Screen {...props}>
      <Screen.Content contentContainerStyle={{ justifyContent: 'center' }}>
        <ResultInfo>
          <ResultInfo.Icon />
          <ResultInfo.Title>{title}</ResultInfo.Title>
          <LocalTermsText />
        </ResultInfo>
      </Screen.Content>
      <Screen.ButtonContainer>
        <BinaryControlSimple
          Control={Checkbox}
          onValueChange={setIsTicked}
          size="l"
          testID="TermsCheckbox"
          text={t('localTerms.checkbox')}
          value={isTicked}
        />
        <ButtonSimple disabled={!isTicked} onPress={onAgree} testID="TermsAgree" text={agreeText} />
      </Screen.ButtonContainer>
    </Screen>
  );
}
