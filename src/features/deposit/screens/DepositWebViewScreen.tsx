/*
 * Hosts the payment page of a provider and gives way to the success screen when the page reports
 * that the deposit is done. FundsGate stands in front, so the page is mounted only once the gate
 * renders its child.
 */
import { useEffect } from 'react';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { Screen, ScreenName } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { BaseWebView } from '#/shared/navigation/components/BaseWebView';
import { screenLoad } from '#/shared/navigation/core/screenLoad';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import type { WebViewMessageRecord } from '#/shared/navigation/utils/webViewApi';
import { noop } from '#/shared/other/core/noop';
import { FundsGate } from '../components/fundsGates';

type DepositWebViewProps = { provider: string; ticker: string };

/** A provider's deposit page, which says when the money has arrived. */
function DepositWebView({ provider, ticker }: DepositWebViewProps) {
  const navigation = useNavigation();
  // A newer release may take its code away while the user pays.
  useEffect(() => void screenLoad('DepositSuccess').catch(noop), []);
  // The page can send other messages too; those are ignored and the payment goes on.
  const onEvent = ({ amount, type }: WebViewMessageRecord) => {
    if (type !== 'depositSuccess') return;
    // The amount comes from a web page, so its type is checked at run time. A number such as 25 is
    // dropped, not converted, and the success screen then shows the ticker alone.
    const credited = typeof amount === 'string' ? amount : undefined;
    // Replacing takes the payment page off the stack, so going back from the success screen does
    // not reopen a finished payment.
    navigation.replace('DepositSuccess', { credited, ticker });
  };
  return (
    <Screen testID="DepositWebView">
      <ScreenName>{t('deposit.heading', { ticker })}</ScreenName>
      <Screen.RemoveInsets noBottom noHorizontal noTop style={{ flex: 1 }}>
        <BaseWebView
          onEvent={onEvent}
          params={{ ticker }}
          path={fillPath('/provider/pay/:provider', { provider })}
          shouldKeepUnknownOriginsInApp
        />
      </Screen.RemoveInsets>
    </Screen>
  );
}

export function DepositWebViewScreen() {
  const { params } = useRoute<'DepositWebView'>();
  return <FundsGate type="deposit">{() => <DepositWebView {...params} />}</FundsGate>;
}
