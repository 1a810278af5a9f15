import { useNavigation } from '#/shared/navigation/core/useNavigation';

type Take = (text: string) => void;

let take: Take | undefined;

function askedBy(next: Take): void {
  take = next;
}

/** The text of a code, for the form that opened the scanner. */
export function addressScanHandBack(text: string): void {
  take?.(text);
}

/**
 * Opens the scanner. What it reads comes back by this call and never in a route's parameters, since
 * those can come from a link: nobody else may say where money goes.
 */
export function useAddressScan(onScan: Take): () => void {
  const navigation = useNavigation();
  return () => {
    askedBy(onScan);
    navigation.navigate('AddAddressScan');
  };
}
