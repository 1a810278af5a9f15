import { useRef } from 'react';
import { View } from 'react-native';
import { SupportButton } from '#/features/support/components/SupportButton';
import {
  ButtonPlainPrimary,
  MODAL_CLOSE_DURATION,
  type ModalProps,
  ModalScreen,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { sleep } from '#/shared/other/core/sleep';
import { AuthenticationComponent, type AuthenticationHandlers } from './AuthenticationComponent';

/** The choice after a failed passkey. It stays open while the chosen way fails. */
export function TwoFaModal({ payload, onReject, onResolve }: ModalProps<AuthenticationHandlers>) {
  const navigation = useNavigation();
  const isAnswering = useRef(false);

  /** One answer at a time, and none after a good one: each runs the operation that it confirms. */
  const answer = async (handle: () => Promise<unknown>) => {
    if (isAnswering.current) return;
    isAnswering.current = true;
    try {
      await handle();
      onResolve();
    } catch (error) {
      isAnswering.current = false;
      throw error;
    }
  };

  return (
    <ModalScreen
      accessibilityLabel={t('account.passkey.verification.title')}
      onClose={onReject}
      testID="TwoFaAuth"
    >
      <ModalScreen.ContentView>
        <View style={{ alignItems: 'flex-end' }}>
          <SupportButton
            Button={ButtonPlainPrimary}
            onPress={() => {
              navigation.navigate('Support');
              onReject();
            }}
          />
        </View>
        <AuthenticationComponent
          handlePasskey={() => answer(payload.handlePasskey)}
          handleTotp={() =>
            answer(async () => {
              await payload.handleTotp();
              // The code modal above leaves first.
              await sleep(2 * MODAL_CLOSE_DURATION);
            })
          }
          style={{ flex: 1 }}
        />
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}
