import { useIsFocused } from '@react-navigation/native';
import { useScreenshotSecure } from './useScreenshotSecure';

/** Protects the app's window against screenshots while the calling screen is in front. */
export function useScreenshotSecureScreen(): void {
  useScreenshotSecure(useIsFocused());
}
