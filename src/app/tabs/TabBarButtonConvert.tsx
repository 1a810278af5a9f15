import { View } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { Pressable, Styles } from '#/shared/designSystem';
import type { TabBarButtonProps } from '#/shared/navigation/tab/TabScreenOptions';
import { TAB_BAR_ICON_SIZE } from '#/shared/navigation/tab/tabBarConstants';
import { useNavigationTabBarSide } from '#/shared/navigation/tab/useNavigationTabBarSide';
import { useTabInFront } from '#/shared/navigation/tab/useTabInFront';
import { TabBarIconRive } from './icons/TabBarIconRive';
import { TabBarCoin } from './TabBarCoin';
import { convertStyles as styles } from './tabBarStyles';

const TABS_WITHOUT_COIN = ['Trade', 'Convert'];

/** True while the tab in front leaves no room for the coin, or is what the coin leads to. */
function useNavigationIsCoinHidden(): boolean {
  return TABS_WITHOUT_COIN.includes(useTabInFront());
}

/** The Convert tab's button: a coin that stands out of the bar, or a tab like the others. */
export function TabBarButtonConvert({ children, style, ...props }: TabBarButtonProps) {
  const side = useNavigationTabBarSide();
  const isCoinHidden = useNavigationIsCoinHidden();
  const isCoinShown = !side && !isCoinHidden;
  return (
    <View style={[style, side ? styles.convertButtonSide : styles.convertButtonContainer]}>
      <View style={[styles.icon, isCoinShown && styles.iconUnderCoin]}>
        <TabBarIconRive resourceName="convert" routeName="Convert" size={TAB_BAR_ICON_SIZE} />
      </View>
      {children}
      <Pressable {...props} style={isCoinShown ? styles.convertButton : Styles.absoluteFill}>
        {!side && (
          <View
            pointerEvents="none"
            style={[
              styles.coin,
              isCoinShown ? styles.coinShown : styles.coinHidden,
              reducedMotion() && styles.still,
            ]}
          >
            <TabBarCoin />
          </View>
        )}
      </Pressable>
    </View>
  );
}
