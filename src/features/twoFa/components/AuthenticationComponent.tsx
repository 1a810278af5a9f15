/*
 * Draws the panel for a passkey check that gave no answer, with the message filling the free space
 * and two buttons beneath it. It keeps no state and decides nothing: each button calls a handler
 * of the parent and drops its rejection, so whatever must be shown or changed after a failure is
 * up to the handlers.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  ButtonSecondary,
  ButtonSimple,
  ResultError,
  ResultSimple,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { noop } from '#/shared/other/core/noop';

export type AuthenticationHandlers = {
  /**
   * Both handlers must report failure by rejecting, since the buttons catch a rejected promise but
   * not an error thrown before one is returned.
   */
  handlePasskey: () => Promise<unknown>;
  /** Answers in another way than with a passkey. */
  handleTotp: () => Promise<unknown>;
};

type AuthenticationComponentProps = AuthenticationHandlers & { style?: StyleProp<ViewStyle> };

/** Says that a passkey gave no answer, and offers another try and another way. */
export function AuthenticationComponent({
  handlePasskey,
  handleTotp,
  style,
}: AuthenticationComponentProps) {
  // Each `catch(noop)` turns a failed try into a settled promise, so the press ends without an
  // unhandled rejection and both buttons remain for another go.
  return (
    <View style={style}>
      <View style={styles.result}>
        <ResultSimple
          Result={ResultError}
          size="xl"
          text={t('account.passkey.verification.description')}
          title={t('account.passkey.verification.title')}
        />
      </View>
      <View style={styles.buttons}>
        <ButtonSimple
          autoLoading
          onPress={() => handlePasskey().catch(noop)}
          size="l"
          testID="Passkey"
          text={t('account.passkey.verification.button.passkey')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => handleTotp().catch(noop)}
          size="l"
          testID="Another"
          text={t('account.passkey.verification.button.another')}
        />
      </View>
    </View>
  );
}

const styles = Styles.create({
  result: { flex: 1, justifyContent: 'center' },
  buttons: { gap: SPACE.l },
});
