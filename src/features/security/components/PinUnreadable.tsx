import {
  ButtonPrimary,
  ButtonRetry,
  ResultSimple,
  ResultWarning,
  Screen,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { PinLogOutButton } from './PinLogOutButton';

/** The phone didn't give the PIN out, so the app can neither ask for it nor open. */
export function PinUnreadable({ onRetry }: { onRetry: () => Promise<unknown> }) {
  return (
    <Screen.ContentView>
      <PinLogOutButton />
      <ResultSimple
        Result={ResultWarning}
        style={{ flex: 1, justifyContent: 'center' }}
        text={t('pinCode.unknown.text')}
        title={t('pinCode.unknown.title')}
      >
        <ButtonRetry Button={ButtonPrimary} onPress={onRetry} />
      </ResultSimple>
    </Screen.ContentView>
  );
}
