/*
 * Draws a round button pinned to the lower left of its parent, which opens a web page in the
 * MarketingWebView screen. The path follows the login state, so it changes with the next render
 * after a login or logout.
 */
import Swords from 'lucide-react-native/icons/swords';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { Icon, Pressable, SHADOW_M, SPACE, Styles, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/**
 * Width and height alike; half of it, 32, as the radius turns the square into a circle.
 */
const SIZE = 64;

/** Floats over a screen and opens the trading battle, or for a guest its overview. */
export function DrovakButton() {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const urlOrPath = useIsLoggedIn() ? '/trade-battle' : '/m/trade-battle/overview';
  return (
    <Pressable
      accessibilityLabel={t('drovak.open')}
      accessibilityRole="button"
      onPress={() => navigation.navigate('MarketingWebView', { urlOrPath })}
      style={styles.button}
      testID="Drovak"
    >
      <Icon color="accentLime" Icon={Swords} size={30} />
    </Pressable>
  );
}

/**
 * Absolute positioning takes the button out of the layout, so it moves no siblings.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  button: {
    ...SHADOW_M,
    alignItems: 'center',
    backgroundColor: color.accentBlack,
    borderColor: color.accentLime,
    borderRadius: SIZE / 2,
    borderWidth: 4,
    bottom: SPACE.l,
    height: SIZE,
    justifyContent: 'center',
    left: SPACE.l,
    position: 'absolute',
    width: SIZE,
  },
}));
