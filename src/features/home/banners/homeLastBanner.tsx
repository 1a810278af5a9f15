// The card behind the last banner: a small greeting for those who swipe that far.

import Coffee from 'lucide-react-native/icons/coffee';
import Egg from 'lucide-react-native/icons/egg';
import Footprints from 'lucide-react-native/icons/footprints';
import Rabbit from 'lucide-react-native/icons/rabbit';
import { View } from 'react-native';
import { type IconDrawing, IconFramed, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';

const HomeLastBanner = { First: 1, Second: 2, Third: 3, Fourth: 4 } as const;
export type HomeLastBanner = EnumValue<typeof HomeLastBanner>;

const PICTURES: Record<HomeLastBanner, IconDrawing> = {
  1: Footprints,
  2: Egg,
  3: Rabbit,
  4: Coffee,
};

export function homeLastBannerGetRandom(current?: HomeLastBanner): HomeLastBanner {
  const others = Object.values(HomeLastBanner).filter((each) => each !== current);
  return others[Math.floor(Math.random() * others.length)]!;
}

function homeLastBannerGetMeta(banner: HomeLastBanner) {
  return {
    Picture: PICTURES[banner],
    text: t(`home.easterBanner.content.text${banner}`),
    title: t(`home.easterBanner.content.title${banner}`),
  };
}

export function HomeBannerLast({ banner }: { banner: HomeLastBanner }) {
  const { Picture, text, title } = homeLastBannerGetMeta(banner);
  return (
    <View style={styles.card}>
      <IconFramed color="accentViolet" Icon={Picture} size={40} style={{ marginBottom: SPACE.s }} />
      <Text variant="h4">{title}</Text>
      <Text style={{ textAlign: 'center' }}>{text}</Text>
      <Text color="link" font="InterMedium">
        {t('home.banners.reset')}
      </Text>
    </View>
  );
}

const styles = Styles.create({
  card: { alignItems: 'center', flex: 1, gap: SPACE.xs, justifyContent: 'center' },
});
