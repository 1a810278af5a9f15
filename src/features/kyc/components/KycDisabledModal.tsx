/*
 * Explains why a feature can't be opened and offers the way out that fits the reason. The
 * feature's status decides between two cases: one hidden by the lite app leads to the pro app, any
 * other leads a logged-in user to verification. Both ways reject the modal, since the feature
 * wasn't opened by it.
 */
import { useAction } from '#/shared/action/useAction';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { liteScreenLeaveToPro } from '#/shared/appMode/LiteScreenHidden';
import { ButtonSimple, Modal, type ModalProps, SPACE } from '#/shared/designSystem';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { t } from '#/shared/localization/t';
import type { RouteTarget } from '#/shared/navigation/core/routes';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { FeatureKey } from '#/shared/other/features/FeatureMap';
import { FeatureStatus } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

/** Those that have a title. */
type Feature = Extract<
  FeatureKey,
  | 'aiTradingBot'
  | 'aml'
  | 'borrow'
  | 'cryptoBuy'
  | 'deposit'
  | 'futures'
  | 'institutionalLoan'
  | 'kxCode'
  | 'kxt'
  | 'margin'
  | 'tradFi'
  | 'tradingBot'
  | 'withdraw'
>;

/** Says that a feature isn't open to the user, or that only the pro app has it. */
export function KycDisabledModal({ onReject, payload }: ModalProps<{ feature: Feature }>) {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  // Only `HiddenLite` counts as a matter of the app's mode. Any other status is treated as a lack
  // of verification, with a title of the feature's own.
  const isPro = useAppFeatures()[payload.feature] === FeatureStatus.HiddenLite;
  // Closes the modal first, so that it doesn't stay above the verification screen. The feature
  // goes along as the target of the verification.
  const verify = () => {
    onReject();
    navigation.navigate('Kyc', { targetFeature: payload.feature });
  };
  const switchToPro = useAction(async () => {
    // The current route is read before the mode is switched, so that it is the one the user was on
    // when they pressed.
    const { index, routes } = navigation.getState();
    const { name, params } = routes[index]!;
    await liteScreenLeaveToPro();
    onReject();
    // Asks for the same screen again, with its parameters, once the switch is done. `Tabs` is
    // skipped, being the root that needs no reopening.
    if (name !== 'Tabs') eventBusEmit('navigate', { name, params } as RouteTarget);
  });
  // A user who is logged out and not held back by the lite mode gets just the close button, as
  // verifying takes an account.
  return (
    <Modal onClose={onReject} testID="KycDisabledModal">
      <Modal.Content contentContainerStyle={{ paddingBottom: SPACE.s }}>
        <Modal.Title>
          {isPro
            ? t('global.screenState.hiddenLite.title')
            : t(`kyc.disabledModal.title.${payload.feature}`)}
        </Modal.Title>
        <Modal.Text>
          {t(isPro ? 'global.screenState.hiddenLite.text' : 'kyc.disabledModal.text')}
        </Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        {isPro && (
          <ButtonSimple
            loading={switchToPro.isPending}
            onPress={switchToPro.run}
            testID="SwitchToPro"
            text={t('global.screenState.hiddenLite.switch')}
          />
        )}
        {!isPro && isLoggedIn && (
          <ButtonSimple onPress={verify} testID="KycDisabledVerify" text={t('kyc.needed.verify')} />
        )}
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}
