import { type ModalProps, ModalScreen } from '#/shared/designSystem';
import { SearchFavoriteMarketsComponent } from './SearchFavoriteMarketsComponent';

/** Adds markets to the favourites; closing it adds none. */
export function SearchFavoriteMarketsModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalScreen onClose={onReject} testID="SearchFavoriteMarketsModal">
      <SearchFavoriteMarketsComponent onAdded={onResolve} />
    </ModalScreen>
  );
}
