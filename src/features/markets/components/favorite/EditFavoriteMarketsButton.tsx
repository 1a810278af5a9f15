/*
 * A small button with a pencil and a label, set at the right end of its container; what a press
 * does is left to the caller.
 */
import Pencil from 'lucide-react-native/icons/pencil';
import { ButtonPlain, Styles, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Opens the list in which favourites are sorted and removed. */
export function EditFavoriteMarketsButton({ onPress }: { onPress: () => void }) {
  const styles = useStyles(sheet);
  return (
    <ButtonPlain onPress={onPress} size="s" style={styles.button} testID="Edit">
      <ButtonPlain.Icon Icon={Pencil} size={16} />
      <ButtonPlain.Text>{t('markets.favorite.button.edit')}</ButtonPlain.Text>
    </ButtonPlain>
  );
}

/**
 * The sheet is a function because the right margin follows the insets, which are known only at
 * render time.
 */
const sheet = Styles.create(({ insets }) => ({
  button: { alignSelf: 'flex-end', marginRight: insets.right, marginTop: 8 },
}));
