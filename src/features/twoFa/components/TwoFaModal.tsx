import { View } from 'react-native';
import { SupportButton } from '#/features/support/components/SupportButton';
import {
  ButtonPlainPrimary,
  MODAL_CLOSE_DURATION,
  type ModalProps,
  ModalScreen,
} from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { sleep } from '#/shared/other/core/sleep';
import { AuthenticationComponent, type AuthenticationHandlers } from './AuthenticationComponent';

/** The choice after a failed passkey. It stays open while the chosen way fails. */
export function TwoFaModal({ payload, onReject, onResolve }: ModalProps<AuthenticationHandlers>) {
  const navigation = useNavigation();
  return (
    <ModalScreen onClose={onReject} testID="TwoFaAuth">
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
          handlePasskey={async () => {
            await payload.handlePasskey();
            onResolve();
          }}
          handleTotp={async () => {
            await payload.handleTotp();
            // The code modal above leaves first.
            await sleep(2 * MODAL_CLOSE_DURATION);
            onResolve();
          }}
          style={{ flex: 1 }}
        />
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}
