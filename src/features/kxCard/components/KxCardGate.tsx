/*
 * Puts a chain of checks in front of a card screen. AccountGate comes first and receives a
 * function, so HolderGate and its status query start only once that function's result is rendered.
 * HolderGate then chooses between the unavailable screen, the loading state, the children and an
 * invitation to the card's web page.
 */
import type { ComponentProps, ReactNode } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSimple,
  ResultInfo,
  ScreenStateAbsent,
  ScreenStateNotAvailable,
  ScreenStateResult,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { KX_CARD_PAGE, kxCardIsReceived, kxCardStatusQuery } from '../core/kxCardStatus';

/** Stands for a screen until all of its queries have their data. */
export function KxCardLoading({
  queries,
}: Pick<ComponentProps<typeof ScreenStateAbsent>, 'queries'>) {
  return <ScreenStateAbsent queries={queries} title={t('kxCard.failed')} />;
}

function HolderGate({ children }: { children: ReactNode }) {
  const navigation = useNavigation();
  const isEnabled = featureIsEnabled(useAppFeatures().kxcard);
  const status = useQuery(kxCardStatusQuery());
  // This has to precede the data check: the status query is not enabled for a hidden feature, so
  // the loading state could otherwise stay for good.
  if (!isEnabled) return <ScreenStateNotAvailable feature="cryptoCard" />;
  // A user without an application has `{}` as status, which is truthy, so they pass this line and
  // reach the invitation below.
  if (!status.data) return <KxCardLoading queries={[status]} />;
  if (kxCardIsReceived(status.data)) return children;
  return (
    <ScreenStateResult
      Result={ResultInfo}
      testID="KxCardMissing"
      text={t('kxCard.missing.text')}
      title={t('kxCard.missing.title')}
    >
      <ButtonSimple
        onPress={() => navigation.replace('WebView', KX_CARD_PAGE)}
        text={t('kxCard.missing.button')}
      />
    </ScreenStateResult>
  );
}

/** Shows its children to holders of a card. */
export function KxCardGate({ children }: { children: ReactNode }) {
  return <AccountGate>{() => <HolderGate>{children}</HolderGate>}</AccountGate>;
}
