/*
 * Draws one market checkbox for each value of `CheckboxState`, then the button for editing
 * favourites. The value is also key and label, so a new state appears here by itself. Presses do
 * nothing, so the states stay as drawn.
 */
import { View } from 'react-native';
import { EditFavoriteMarketsButton } from '#/features/markets/components/favorite/EditFavoriteMarketsButton';
import { MarketCheckbox } from '#/features/markets/components/favorite/MarketCheckbox';
import { CheckboxState } from '#/features/markets/core/favorite/MarketSelection';
import { noop } from '#/shared/other/core/noop';

export default function Sheet() {
  return (
    <View style={{ gap: 16, padding: 16 }}>
      <View style={{ flexDirection: 'row', gap: 16 }}>
        {Object.values(CheckboxState).map((state) => (
          <MarketCheckbox label={state} key={state} onPress={noop} state={state} />
        ))}
      </View>
      <EditFavoriteMarketsButton onPress={noop} />
    </View>
  );
}
