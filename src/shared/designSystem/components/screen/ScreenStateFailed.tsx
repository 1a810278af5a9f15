/*
 * Draws a load failure in the middle of a stack screen, handing the retry and the words on
 * unchanged to `LoadFailed`.
 */
import { LoadFailed } from '../result/LoadFailed';
import { Screen } from './Screen';

/** Stands for a screen whose data didn't load. */
export function ScreenStateFailed(props: { onRetry: () => unknown; text?: string; title: string }) {
  return (
    <Screen testID="ScreenStateFailed">
      <Screen.Content contentContainerStyle={{ justifyContent: 'center' }}>
        <LoadFailed {...props} />
      </Screen.Content>
    </Screen>
  );
}
