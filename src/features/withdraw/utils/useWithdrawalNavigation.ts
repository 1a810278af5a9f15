import { useLoggedInCallback } from '#/shared/navigation/core/useLoggedInCallback';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** The way into a withdrawal; without a ticker the user chooses the currency first. */
export function useWithdrawalNavigation() {
  const navigation = useNavigation();
  const handlePress = useLoggedInCallback((ticker?: string) => {
    if (ticker) navigation.navigate('Withdrawal', { ticker });
    else navigation.navigate('WithdrawalSelect');
  });
  return { handlePress };
}
