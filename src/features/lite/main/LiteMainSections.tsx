/*
 * Gathers what is known about plans, markets, chats and transactions, and lets one visibility hook
 * decide which sections appear. Answers have three states: yes, no and not known yet. Transactions
 * are the exception in the flow of data: their section is always mounted, reports its count
 * upwards, and gets back the number of rows to expect.
 */
import { useState } from 'react';
import { autoInvestPlansQuery } from '#/features/autoInvest/core/api/autoInvestPlans';
import { PlansFilter } from '#/features/autoInvest/core/autoInvestEnums';
import { useQuickTransferChats } from '#/features/quickTransfer/core/useQuickTransferChats';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { ScreenParts } from '#/shared/designSystem';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { useLiteEarnPlans } from '../earn/liteEarn';
import { HomeCountryAlert, useHomeCountryAlertType } from './HomeCountryAlert';
import { LiteMainPromoSection } from './LiteMainPromoSection';
import { LiteMainQuickSend } from './LiteMainQuickSend';
import { LitePopularSection, useLitePopularMarkets } from './LitePopularSection';
import { LiteWelcomeSection } from './LiteWelcomeSection';
import { useLiteMainSectionsVisibility } from './liteMainSections';
import { useLiteWelcomeSteps } from './useLiteWelcomeSteps';

/**
 * These three sections load separately, so the code for plans that a user doesn't have need not be
 * fetched.
 */
const LiteMainAutoInvestSection = lazyPart(() =>
  import('../explore/LiteMainAutoInvestSection').then((m) => m.LiteMainAutoInvestSection),
);
const LiteMainEarnSection = lazyPart(() =>
  import('../earn/LiteMainEarnSection').then((m) => m.LiteMainEarnSection),
);
const LiteMainTransactionsSection = lazyPart(() =>
  import('../history/LiteMainTransactionsSection').then((m) => m.LiteMainTransactionsSection),
);

/** Whether there are any; nothing while that isn't known. */
function hasAny(list: unknown[] | undefined): boolean | undefined {
  // An empty list gives false and a missing one undefined; turning the latter into false would
  // pass loading off as an answer.
  return list && list.length > 0;
}

function useHasPlans() {
  // Ongoing plans are enough for the section, and `select` reduces the pages to a yes or no, so
  // the component has no list to handle.
  const autoInvest = useQueryInfinite(autoInvestPlansQuery({ statuses: PlansFilter.Ongoing }), {
    select: (data) => pagesFlat(data).length > 0,
  });
  return { hasAutoInvest: autoInvest.data, hasEarn: useLiteEarnPlans().hasPlans };
}

/** What the main tab shows beneath the total: what is to be done first, and then what there is. */
export function LiteMainSections(props: { onScrollToCryptoCard: () => void }) {
  const { quickSend } = useAppFeatures();
  const country = useHomeCountryAlertType();
  const welcome = useLiteWelcomeSteps();
  // Blocked chats go first, so they take none of the four places, and a list with nothing but
  // blocked ones counts as empty.
  const chats = useQuickTransferChats().chats?.filter(({ isBlocked }) => !isBlocked);
  const popular = useLitePopularMarkets().data;
  // Stays undefined until the transactions section calls `onCount`. That section can't wait for
  // its own visibility: unmounted, it would never report the count.
  const [transactionCount, setTransactionCount] = useState<number>();
  // A hidden quick send feature is a definite no, which spares waiting for the chats. A count of 0
  // becomes false, while an undefined count stays undefined.
  const visible = useLiteMainSectionsVisibility({
    ...useHasPlans(),
    hasPopular: hasAny(popular),
    hasQuickSend: featureIsVisible(quickSend) ? hasAny(chats) : false,
    hasTransactions: transactionCount === undefined ? undefined : transactionCount > 0,
    transactionCount,
  });
  // The country alert and the welcome steps follow their own hooks and don't pass through
  // `visible`; the promo section decides for itself whether it has anything to show.
  return (
    <ScreenParts>
      {country && <HomeCountryAlert type={country} />}
      {welcome.isVisible && (
        <LiteWelcomeSection onCardPress={props.onScrollToCryptoCard} states={welcome.states} />
      )}
      {visible.quickSend && <LiteMainQuickSend chats={chats} />}
      {visible.popular && <LitePopularSection />}
      {visible.autoInvest && <LiteMainAutoInvestSection />}
      {visible.earn && <LiteMainEarnSection />}
      <LiteMainTransactionsSection
        onCount={setTransactionCount}
        rowsExpected={visible.transactionCount}
      />
      <LiteMainPromoSection onCardPress={props.onScrollToCryptoCard} />
    </ScreenParts>
  );
}
