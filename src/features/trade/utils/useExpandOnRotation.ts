/*
 * Listens for turns of the device for as long as the component is mounted and calls expand when a
 * turn passes every check. The checks run at the moment of the turn, not at render, so a turn that
 * was refused isn't made up for later.
 */
import { useEffect, useEffectEvent } from 'react';
import { useIsPinActive } from '#/features/security/utils/pin/useIsPinActive';
import { appStateGet } from '#/platform/appState';
import {
  autoRotateIsEnabled,
  type Orientation,
  orientationSubscribe,
} from '#/platform/orientation';
import { modalIsAnyPresented } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { expandChartStore } from '../core/chart/display/expandChartStore';
import { tradeChartRotationEnabled } from '../core/chart/display/tradeChartRotationEnabled';

/** Opens the expanded chart when the user turns the phone sideways and looks at the chart. */
export function useExpandOnRotation(disabled: boolean, expand: () => void): void {
  const navigation = useNavigation();
  const isPinActive = useIsPinActive();

  // As an effect event it sees the latest disabled, PIN state and expand, though the subscription
  // below is made once.
  const handleTurn = useEffectEvent(async (orientation: Orientation) => {
    const isWanted =
      !disabled &&
      tradeChartRotationEnabled() &&
      expandChartStore.getState().enable &&
      !modalIsAnyPresented() &&
      appStateGet() === 'active' &&
      !isPinActive &&
      navigation.isFocused() &&
      orientation !== 'portrait';
    // The asynchronous check comes last, so a turn that is already ruled out never asks the
    // platform.
    if (isWanted && (await autoRotateIsEnabled())) expand();
  });

  useEffect(() => orientationSubscribe((orientation) => void handleTurn(orientation)), []);
}
