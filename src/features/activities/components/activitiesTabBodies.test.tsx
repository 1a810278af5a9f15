/*
 * Checks which plans the lending page lists first in a region without fixed plans.
 */
import { render, screen } from '@testing-library/react';
import * as region from '#/shared/env/utils/envRegion';
import { ActivitiesLendingTab } from './activitiesTabBodies';

jest.mock('#/features/earn/components/active/EarnActivePlansTabs', () => ({
  EarnActivePlansTabs: () => null,
}));
jest.mock('#/features/earn/components/active/EarnActivePlansList', () => ({
  // Prints the tab it was given, which makes the page's choice visible as text.
  EarnActivePlansList: ({ selectedTab }: { selectedTab: string }) => `lists ${selectedTab}`,
}));
jest.mock('./ActivitiesStrips', () => ({
  ActivitiesFilterBar: () => null,
  ActivitiesHistoryFooter: () => null,
}));

test('where only flexible plans are offered, those that run are listed', () => {
  const plans = { fixed: false, flex: true };
  // Set before rendering, because the page picks its first tab on mount.
  jest.spyOn(region, 'envRegionEarn').mockReturnValue({ plans, terms: false });
  render(<ActivitiesLendingTab />);
  // Throws when the text is absent, so it serves as the assertion.
  screen.getByText('lists flex');
});
