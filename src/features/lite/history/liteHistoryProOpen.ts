/*
 * Takes the user from the lite history to a screen of the pro app. The mode is switched first and
 * the navigation follows, so nothing is navigated to when the switch fails. A flag of the module
 * lets one opening run at a time. Targets are a union tagged by type, so the kinds that need an id
 * can't be passed without one.
 */
import type { BotType } from '#/shared/api/core/enums/botEnums';
import { LiteCaptureAppModeSource } from '#/shared/appMode/liteCapture';
import { LiteAppMode } from '#/shared/appMode/liteStore';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** What only the pro app shows. */
export const LiteHistoryProTargetType = {
  Bot: 'bot',
  Cognara: 'cognara',
  History: 'history',
  KxtBoost: 'kxtBoost',
} as const;
export type LiteHistoryProTargetType = EnumValue<typeof LiteHistoryProTargetType>;

type Type = typeof LiteHistoryProTargetType;

type LiteHistoryProTarget =
  | { type: Type['History'] }
  | { type: Type['KxtBoost'] }
  | { type: Type['Cognara']; id: string }
  | { type: Type['Bot']; id: string; botType?: BotType };

/**
 * Belongs to the module and not to a component, so taps on different rows share it.
 */
let isOpening = false;

async function open(navigation: StackNavigation, target: LiteHistoryProTarget): Promise<void> {
  // Loaded on demand, so importing this module doesn't pull in the code of the switch.
  const { liteAppModeSwitchReported } = await import('#/shared/appMode/liteAppModeSwitchAnimated');
  await liteAppModeSwitchReported(LiteAppMode.Pro, LiteCaptureAppModeSource.LiteHistory);
  const fromLiteHistory = true;
  if (target.type === LiteHistoryProTargetType.History) {
    navigation.navigate('History', { fromLiteHistory });
  } else if (target.type === LiteHistoryProTargetType.KxtBoost) {
    navigation.navigate('TokenBoost', { fromLiteHistory });
  } else if (target.type === LiteHistoryProTargetType.Cognara) {
    navigation.navigate('CognaraStrategy', { fromLiteHistory, id: target.id });
  } else {
    // What is left is a bot; its botType is optional and goes into the params under the name type.
    const { botType: type, id } = target;
    navigation.navigate('BotDetails', { fromLiteHistory, id, type });
  }
}

/**
 * Switches to the pro app and shows the target there, whose way back asks whether to return. Fails when
 * the switch does; nothing happens while another one is being opened.
 */
export async function liteHistoryProOpen(
  navigation: StackNavigation,
  target: LiteHistoryProTarget,
): Promise<void> {
  // A second tap resolves at once, without waiting for the first opening.
  if (isOpening) return;
  isOpening = true;
  try {
    await open(navigation, target);
  } finally {
    // Lowered after a failure too, or one failed switch would block later openings.
    isOpening = false;
  }
}
