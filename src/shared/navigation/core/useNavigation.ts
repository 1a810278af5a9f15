import { useNavigation as useLibraryNavigation } from '@react-navigation/native';
import type { StackNavigation } from './StackScreenOptions';

/** Leads from the calling screen to others, and back. */
export function useNavigation(): StackNavigation {
  return useLibraryNavigation<StackNavigation>();
}
