/*
 * Draws a bell above a stack of two or three sample notifications. The first sample depends on
 * isForQuotes, the second is the same for everyone, and the third appears only on a tall enough
 * window. Each sample gets its order from 0 upwards, from which WelcomeNotificationSample works
 * out its delay and its width.
 */
import ArrowDownLeft from 'lucide-react-native/icons/arrow-down-left';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Timer from 'lucide-react-native/icons/timer';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import { useWindowDimensions, View } from 'react-native';
import { Icon, motion, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { SvgNotification } from './SvgNotification';
import { WelcomeNotificationSample } from './WelcomeNotificationSample';

/** Below it, the third sample would push the text off the screen. */
const HEIGHT_FOR_ALL = 700;

/** What notifications are good for, at a glance. */
export function WelcomeNotificationPicture({ isForQuotes }: { isForQuotes: boolean }) {
  // Read through a hook, so a change of window size draws the picture again. A height of 700 shows
  // three samples, 699 shows two.
  const isTall = useWindowDimensions().height >= HEIGHT_FOR_ALL;
  // The two variants of the first sample share this label; the later samples say 5 and 20 minutes,
  // so the stack reads from newest to oldest. The whole picture is aria-hidden, which keeps screen
  // readers from reading these made-up notifications as real ones.
  const now = t('welcome.notification.sample.now');
  return (
    <View aria-hidden style={styles.picture}>
      <View style={styles.bell}>
        <Icon color="buttonPrimary" color2="accentWhite" Icon={SvgNotification} size={88} />
      </View>
      <View style={styles.samples}>
        {isForQuotes ? (
          <WelcomeNotificationSample
            color="accentOrange"
            Icon={Timer}
            order={0}
            text={t('welcome.notification.sample.quoteText')}
            time={now}
            title={t('welcome.notification.sample.quote')}
          />
        ) : (
          <WelcomeNotificationSample
            color="accentGreen"
            Icon={TrendingUp}
            order={0}
            text={t('welcome.notification.sample.priceText')}
            time={now}
            title={t('welcome.notification.sample.price')}
          />
        )}
        <WelcomeNotificationSample
          color="accentBlue"
          Icon={ArrowDownLeft}
          order={1}
          text={t('welcome.notification.sample.depositText')}
          time={t('welcome.notification.sample.minutes', { count: 5 })}
          title={t('welcome.notification.sample.deposit')}
        />
        {isTall && (
          <WelcomeNotificationSample
            color="accentViolet"
            Icon={ShieldCheck}
            order={2}
            text={t('welcome.notification.sample.loginText')}
            time={t('welcome.notification.sample.minutes', { count: 20 })}
            title={t('welcome.notification.sample.login')}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The bell begins and ends at 0deg, so it doesn't jump when the swing starts or stops. With the
 * 100ms delay it is furthest left at 240ms (20% of 700) and back at rest at 800ms, which overlaps
 * with the entrance of the samples.
 */
const styles = Styles.create({
  picture: { alignItems: 'center', flexGrow: 1, gap: 32, justifyContent: 'center' },
  bell: motion({
    animationDuration: '700ms',
    animationDelay: '100ms',
    animationKeyframes: {
      '0%': { transform: [{ rotate: '0deg' }] },
      '20%': { transform: [{ rotate: '-12deg' }] },
      '45%': { transform: [{ rotate: '10deg' }] },
      '70%': { transform: [{ rotate: '-5deg' }] },
      '100%': { transform: [{ rotate: '0deg' }] },
    },
  }),
  samples: { alignSelf: 'stretch', gap: 8 },
});
