import { motion, Styles } from '#/shared/designSystem';
import { TAB_BAR_COIN_SIZE } from '#/shared/navigation/tab/tabBarConstants';

export const TAB_BAR_HEIGHT = 60;
/** From the top of the bar down to the middle of the coin. */
export const TAB_BAR_COIN_MIDDLE = 1;
/** The coin with the collar that sets it into the bar; around it there is only its shadow. */
export const TAB_BAR_COIN_RADIUS = 35;

const coinTop = TAB_BAR_COIN_MIDDLE - TAB_BAR_COIN_SIZE / 2;
const pressTop = TAB_BAR_COIN_MIDDLE - TAB_BAR_COIN_RADIUS;

export const convertStyles = Styles.create({
  convertButtonContainer: { overflow: 'visible' },
  convertButtonSide: { overflow: 'hidden' },
  /** The place and shape of the coin itself. */
  convertButton: {
    alignSelf: 'center',
    borderRadius: TAB_BAR_COIN_RADIUS,
    height: 2 * TAB_BAR_COIN_RADIUS,
    position: 'absolute',
    top: pressTop,
    width: 2 * TAB_BAR_COIN_RADIUS,
  },
  coin: motion({
    left: '50%',
    marginLeft: -TAB_BAR_COIN_SIZE / 2,
    position: 'absolute',
    transitionProperty: 'opacity, transform',
  }),
  coinShown: motion({
    opacity: 1,
    top: coinTop - pressTop,
    transform: [{ perspective: 400 }, { translateY: 0 }, { rotateY: '0deg' }, { scale: 1 }],
    transitionDuration: '120ms, 480ms',
    transitionTimingFunction: 'cubic-bezier(0.3, 1.4, 0.6, 1)',
  }),
  coinHidden: motion({
    opacity: 0,
    top: coinTop,
    transform: [{ perspective: 400 }, { translateY: 22 }, { rotateY: '180deg' }, { scale: 0.35 }],
    transitionDelay: '100ms, 0ms',
    transitionDuration: '120ms, 240ms',
    transitionTimingFunction: 'ease-in',
  }),
  still: motion({ transitionDelay: '0ms', transitionDuration: '0ms' }),
  icon: motion({
    opacity: 1,
    transitionDelay: '140ms',
    transitionDuration: '160ms',
    transitionProperty: 'opacity',
  }),
  iconUnderCoin: motion({ opacity: 0, transitionDelay: '0ms' }),
});
