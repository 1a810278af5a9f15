// What the programme's screens have in common: their states and sections.

import type { ReactElement, ReactNode } from 'react';
import { View } from 'react-native';
import { RateUsFlow } from '#/features/rateUs/core/rateUsFlow';
import { useRateUsLevel } from '#/features/rateUs/utils/rateUsPrompt';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useUser } from '#/shared/api/core/session/useUser';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import {
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { kxtBalancesQuery } from '../core/api/kxtHolding';
import { type KxtBenefits, kxtBenefitsQuery } from '../core/api/kxtToken';

/**
 * The children are a function, so nothing that needs the levels is built before they exist.
 */
type KxtHolderGateProps = { children: (levels: KxtBenefits) => ReactElement };

/** Shows a screen once the user's tokens are known, so that a missing figure never reads as 0. */
export function KxtHolderGate({ children }: KxtHolderGateProps) {
  const isLoggedIn = useIsLoggedIn();
  const benefits = useQuery(kxtBenefitsQuery());
  const tied = useQuery(kxtBalancesQuery());
  // The gate needs to know only that the balances are there, so Boolean reduces them to true and
  // the amounts stay out of it.
  const balances = useQueryRealtime(balanceTotalQuery(), { select: Boolean });
  // These are the queries the absent state is given, so one that already has data isn't among
  // them.
  const missing = [benefits, tied, balances].filter(({ data }) => !data);
  // Called before the early returns because hooks must run in the same order on each render; the
  // level may still be undefined here.
  useRateUsLevel(RateUsFlow.KXT, useUser().data?.benefits?.holdingLevel);

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // If the benefits are absent, `missing` holds them already; the first test is there to narrow
  // the type for the return below.
  if (!benefits.data || missing.length > 0)
    return <ScreenStateAbsent queries={missing} title={t('kxt.boost.failed')} />;
  return children(benefits.data);
}

type KxtSectionProps = { action?: ReactNode; children: ReactNode; title: string };

/**
 * The action, when given, sits at the far end of the heading's line.
 */
export function KxtSection({ action, children, title }: KxtSectionProps) {
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <Text.Heading variant="h4">{title}</Text.Heading>
        {action}
      </View>
      {children}
    </View>
  );
}

const styles = Styles.create({
  section: { gap: SPACE.m },
  heading: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
});
