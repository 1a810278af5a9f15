/*
 * Shows the ways to deposit one ticker. AssetGate looks at the asset first and calls
 * `methodsRender` with a usable one, which then splits into fiat methods, a notice that there are
 * none, or the crypto view. The help button is set outside the gate, so it does not depend on what
 * the gate shows.
 */
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { ButtonIcon, ButtonPlain, modalPresent, Screen, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { systemHeaderPart } from '#/shared/navigation/core/systemHeaderPart';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { DepositMethodsUnavailable } from '../components/assetStates';
import { DepositCrypto } from '../components/DepositCrypto';
import { DepositInfoModal } from '../components/DepositInfoModal';
import { DepositFiatMethods } from '../components/fiat/DepositFiatMethods';
import { AssetGate, type UsableAsset } from '../components/fundsGates';
import { AssetHeading } from '../components/networkChoice';

export function DepositScreen() {
  const navigation = useNavigation();
  const { network, ticker } = useRoute<'Deposit'>().params;

  useNavigationOptions(navigation, {
    headerRight: systemHeaderPart(
      <ButtonIcon
        accessibilityLabel={t('deposit.info.title')}
        Button={ButtonPlain}
        Icon={CircleHelp}
        onPress={() => modalPresent(DepositInfoModal, ticker)}
        testID="Deposit/help"
      />,
    ),
  });

  const methodsRender = (asset: UsableAsset) => {
    const { isFiat, networks = {} } = asset.currency;
    if (isFiat) {
      return (
        <Screen testID="Deposit">
          <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
            <AssetHeading currency={asset.currency} title={t('deposit.heading', { ticker })} />
            <DepositFiatMethods ticker={ticker} />
          </Screen.Content>
        </Screen>
      );
    }
    // This check comes after the fiat branch, so a fiat currency without networks still gets its
    // methods.
    if (Object.keys(networks).length === 0) return <DepositMethodsUnavailable ticker={ticker} />;
    // The key includes the network because the route can change it without a new screen id. Going
    // from `USDT/TRX` to `USDT/ETH` mounts the view afresh, so no state of the former network is
    // carried over.
    return <DepositCrypto {...asset} key={`${ticker}/${network}`} wanted={network} />;
  };
  return (
    <AssetGate ticker={ticker} type="deposit">
      {methodsRender}
    </AssetGate>
  );
}
