/*
 * Hosts the card form and reports its answers, with null where there was no error. Once a card is
 * added, this screen is replaced, not covered, so going back doesn't return to the finished form.
 */
import { AddCardForm } from '#/features/buyCrypto/components/card/AddCardForm';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { savedCardsCaptureAddClicked } from '../savedCardsCapture';

export function AddCardScreen() {
  const navigation = useNavigation();
  return (
    <AddCardForm
      leadsTo="AddCardSuccess"
      onAdded={(token) => navigation.replace('AddCardSuccess', { token })}
      onAnswer={(error) =>
        savedCardsCaptureAddClicked({ error: error ? captureErrorMake(error) : null })
      }
    />
  );
}
