/*
 * Checks the whole prompt queue of the trade screen through the real modal store: the order of the
 * prompts, that they don't repeat within a visit, and how the guides behave when the tab changes.
 * Region, features, queries and feature flags are mocked, while focus is a variable that the tests
 * switch by hand.
 */
import { act, renderHook } from '@testing-library/react';
import type { ComponentType, ReactNode } from 'react';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import type { TradeTab } from '#/features/markets/core/market/TradeTab';
import { modalDismissAll, modalStore } from '#/shared/designSystem';
import { tooltipEventsMake } from '#/shared/designSystem/components/tour/tooltipEventsMake';
import { RootElementContext } from '#/shared/navigation/core/RootElementContext';
import { generalStoreActions } from '#/shared/other/store/generalStore';
import { tradeOnboardingStore } from '../../core/onboarding/tradeOnboardingStore';
import { useTradeModalQueue } from './useTradeModalQueue';

jest.mock('#/shared/env/utils/envRegion', () => ({
  envRegion: () => ({ isFuturesDisclaimerEnabled: true }),
}));
jest.mock('#/shared/api/core/query/useQuery', () => ({ useQuery: () => ({ data: undefined }) }));
// With futures disabled, the futures tab must bring KycDisabledModal; margin is enabled, so that
// tab brings none.
jest.mock('#/shared/other/features/useAppFeatures', () => ({
  useAppFeatures: () => ({ futures: 'disabled', margin: 'enabled' }),
}));

jest.mock('#/shared/capture/core/captureFeatureFlag', () => ({
  captureFeatureFlagsWaitLoaded: () => Promise.resolve(),
}));

// Guides come on tall windows only.
jest.spyOn(document.documentElement, 'clientHeight', 'get').mockReturnValue(844);

/**
 * The wrapper reads this while rendering, so a change takes effect at the next rerender.
 */
let isFocused = true;
const wrapper = ({ children }: { children: ReactNode }) => (
  <RootElementContext value={{ isFocused, isLaidOut: true }}>{children}</RootElementContext>
);
/**
 * The delistAt field is what makes this market due for an announcement.
 */
const market = { ...marketMetaGuess('BTC_PERP'), delistAt: 1_800_000_000 };

/** Closes prompt after prompt and tells which ones came. */
async function promptsRead(): Promise<string[]> {
  // Each round lets a second pass, which gives queued prompts and their lazy imports time to
  // settle, then notes the top modal by its component's name and closes it. The first round
  // without a modal ends the loop.
  const names: string[] = [];
  for (;;) {
    await act(() => jest.advanceTimersByTimeAsync(1000));
    const modal = modalStore.getState().modals.at(-1);
    if (!modal) return names;
    names.push((modal.element.type as ComponentType).name);
    modalDismissAll();
  }
}

test('prompts come by importance, each once until the screen is left', async () => {
  jest.useFakeTimers();
  const { rerender } = renderHook(({ tab }) => useTradeModalQueue({ market, tab }), {
    initialProps: { tab: 'futures' as TradeTab },
    wrapper,
  });
  expect(await promptsRead()).toEqual([
    'TradeFuturesDisclaimerModal',
    'KycDisabledModal',
    'MarketDelistModal',
  ]);
  // Going to spot and back stays within one visit, so the keys are still taken and nothing comes
  // again.
  rerender({ tab: 'spot' });
  rerender({ tab: 'futures' });
  expect(await promptsRead()).toEqual([]);

  // Losing focus clears the keys. On return the disclaimer stays away because the store remembers
  // it, and the delisting because of the flag set below, which leaves just the disabled notice.
  isFocused = false;
  rerender({ tab: 'futures' });
  isFocused = true;
  generalStoreActions().setIsMarketDelistingShown(true);
  rerender({ tab: 'futures' });
  expect(await promptsRead()).toEqual(['KycDisabledModal']);
});

test('the guide of a tab that was left meanwhile waits for the next visit', async () => {
  const events = tooltipEventsMake();
  // The mocked guide emits "stop" as soon as it starts, so it doesn't hold up the queue.
  const start = jest.fn(() => events.emit('stop'));
  const onboarding = {
    chartPreview: { current: null },
    scrollRef: { current: null },
    tooltip: { current: { events, start, stop: jest.fn() } },
  };
  const started = () => Object.keys(tradeOnboardingStore.getState().flows);
  const { rerender } = renderHook(({ tab }) => useTradeModalQueue({ market, onboarding, tab }), {
    initialProps: { tab: 'spot' as TradeTab },
    wrapper,
  });
  // The tab changes before any timer runs, so the spot guide loses its turn and margin's is the
  // one that starts. Back on spot the guide is due again, which makes two starts in all.
  rerender({ tab: 'margin' });
  await promptsRead();
  expect([started(), start.mock.calls.length]).toEqual([['margin'], 1]);
  rerender({ tab: 'spot' });
  await promptsRead();
  expect([started(), start.mock.calls.length]).toEqual([['margin', 'spot'], 2]);
});
