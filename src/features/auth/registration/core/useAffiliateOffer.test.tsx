/*
 * Renders a bare component around the hook and leads it through changes of code, focus and sign-up
 * under fake timers. All steps share one mounted component, and the hook remembers what it
 * offered, so their order matters.
 */
import { render } from '@testing-library/react';
import { AuthAttributionKind } from '#/features/auth/core/attribution/AuthAttribution';
import { RootElementContext } from '#/shared/navigation/core/RootElementContext';
import { affiliateOfferPresent } from '../utils/affiliateOfferPresent';
import { useAffiliateOffer } from './useAffiliateOffer';

jest.mock('../utils/affiliateOfferPresent', () => ({ affiliateOfferPresent: jest.fn() }));
jest.useFakeTimers();

const attributions = {
  anna: { code: 'anna', kind: AuthAttributionKind.Affiliate },
  bob: { code: 'bob', kind: AuthAttributionKind.Affiliate },
  friend: { code: 'friend', kind: AuthAttributionKind.Referral },
  none: undefined,
};
type State = { code: keyof typeof attributions; isSignUp?: boolean; isFocused?: boolean };

/**
 * One object for all renders, because the form is among the effect's dependencies and a new one
 * would restart the wait.
 */
const form = {} as never;
function Screen({ code, isSignUp = true }: State) {
  useAffiliateOffer({
    attribution: attributions[code] as never,
    isSignUp,
    referralForm: form,
  });
  return null;
}

function screenOf(state: State) {
  return (
    <RootElementContext value={{ isFocused: state.isFocused ?? true, isLaidOut: true }}>
      <Screen {...state} />
    </RootElementContext>
  );
}

it('offers once for each code, and only to those who see the sign-up', () => {
  const { rerender } = render(screenOf({ code: 'none' }));
  // Clears earlier calls first, so the result holds only the codes offered during this step and
  // its 300 ms.
  const offered = (state: State) => {
    jest.mocked(affiliateOfferPresent).mockClear();
    rerender(screenOf(state));
    jest.advanceTimersByTime(300);
    return jest.mocked(affiliateOfferPresent).mock.calls.map(([{ code }]) => code);
  };
  expect(offered({ code: 'friend' })).toEqual([]);
  expect(offered({ code: 'anna', isSignUp: false })).toEqual([]);

  // Focus is lost one millisecond before the offer is due. That cancels the timer, so the further
  // 300 ms bring nothing.
  rerender(screenOf({ code: 'anna' }));
  jest.advanceTimersByTime(299);
  expect(offered({ code: 'anna', isFocused: false })).toEqual([]);

  // The cancelled attempt didn't count as an offer, so 'anna' is still due here. Leaving the
  // sign-up and coming back doesn't repeat it.
  expect(offered({ code: 'anna' })).toEqual(['anna']);
  expect(offered({ code: 'anna', isSignUp: false })).toEqual([]);
  expect(offered({ code: 'anna' })).toEqual([]);
  expect(offered({ code: 'bob' })).toEqual(['bob']);
});
