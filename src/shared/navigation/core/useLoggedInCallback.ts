import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** The callback for a user; a guest is led to sign in instead. */
export function useLoggedInCallback<Args extends unknown[], Result>(
  callback: (...args: Args) => Result,
): (...args: Args) => Result | undefined {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  return (...args) => {
    if (isLoggedIn) return callback(...args);
    navigation.navigate('Login');
    return undefined;
  };
}
