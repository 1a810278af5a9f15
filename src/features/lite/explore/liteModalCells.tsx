// What the sheets that explain the lite app are made of.
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Picture } from '#/platform/Picture';
import {
  backgroundImageStyle,
  colorWithOpacity,
  type IconDrawing,
  IconFramed,
  RADIUS,
  SPACE,
  Styles,
  Text,
  type ThemeColorName,
  ThemeProvider,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';

/**
 * Lets whoever places a cell adjust its outer view. The cells put this style last in their arrays,
 * so it wins over their own.
 */
type Placed = { style?: StyleProp<ViewStyle> };

/**
 * A function and not a constant, so the region's CDN is looked up at each call. The name goes in
 * without folder or extension: 'earn' ends up as /static/img/home/earn.svg behind the CDN address.
 */
export const litePicture = (name: string) => `${envRegion().cdnUrl}/static/img/home/${name}.svg`;

/**
 * The icons come as a ready node, so the cell needs to know nothing about assets or their loading.
 */
type LiteOverviewAssetCellProps = Placed & { icons: ReactNode; text: string; title: string };

/**
 * The title takes the width the icons leave, so a long one wraps inside the card instead of
 * pushing past its edge.
 */
export function LiteOverviewAssetCell({ icons, style, text, title }: LiteOverviewAssetCellProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.card, { gap: SPACE.s }, style]}>
      <View style={styles.head}>
        {icons}
        <Text style={styles.title} variant="h3">
          {title}
        </Text>
      </View>
      <Text>{text}</Text>
    </View>
  );
}

/**
 * The icon and its colour travel together. The colour is the name of a theme colour, not a value,
 * so it can be resolved for whichever theme is in force.
 */
type Looks = { Icon: IconDrawing; iconColor: ThemeColorName };
type LiteOverviewToolCellProps = Placed & Looks & { image: string; text: string; title: string };

/**
 * The picture has the same height as its frame, 110, and is fitted whole into it, so pictures of
 * other proportions leave some of the frame's background in view rather than being cropped.
 */
export function LiteOverviewToolCell(props: LiteOverviewToolCellProps) {
  const { Icon, iconColor, image, style, text, title } = props;
  const styles = useStyles(sheet);
  return (
    <View style={[styles.card, styles.tool, style]}>
      <View style={styles.head}>
        <IconFramed color={iconColor} Icon={Icon} />
        <Text style={styles.title} variant="h3">
          {title}
        </Text>
      </View>
      <Text>{text}</Text>
      <View style={styles.frame}>
        <Picture source={image} style={{ height: 110, objectFit: 'contain', width: '100%' }} />
      </View>
    </View>
  );
}

type LiteBenefitCellProps = Placed & Looks & { description: string; title: string };

/**
 * Built like the tool cell but without a picture, with a smaller title and with the full padding
 * of the card.
 */
export function LiteBenefitCell(props: LiteBenefitCellProps) {
  const { description, Icon, iconColor, style, title } = props;
  const styles = useStyles(sheet);
  return (
    <View style={[styles.card, { gap: SPACE.m }, style]}>
      <View style={styles.head}>
        <IconFramed color={iconColor} Icon={Icon} />
        <Text style={styles.title} variant="h5">
          {title}
        </Text>
      </View>
      <Text>{description}</Text>
    </View>
  );
}

/**
 * Here the image is a node that the caller draws, unlike the tool and promo cells, which take a
 * URL.
 */
type AccentProps = Placed & { image: ReactNode; text: string; title: string };

/**
 * Kept apart from the exported component on purpose: useStyles has to run below the ThemeProvider
 * to get the dark sheet. Called in the component that renders the provider, it would still see the
 * outer theme.
 */
function Accent({ image, style, text, title }: AccentProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.accent, style]}>
      {image}
      <Text style={styles.inset} variant="h3">
        {title}
      </Text>
      <Text style={styles.inset}>{text}</Text>
    </View>
  );
}

/** A benefit that comes first; it is dark in both themes. */
export function LiteBenefitCellAccent(props: AccentProps) {
  return (
    <ThemeProvider value="dark">
      <Accent {...props} />
    </ThemeProvider>
  );
}

/**
 * Every text arrives finished, the amount included; the card does no formatting or calculation.
 */
type LitePromoCardProps = Placed & {
  amount: string;
  image: string;
  personName: string;
  profitLabel: string;
  text: string;
  title: string;
};

/**
 * Must be rendered below a ThemeProvider for the same reason as Accent: both the sheet and the
 * gradient colours are read from the nearest theme.
 */
function Promo(props: LitePromoCardProps) {
  // The avatar shows the first character of personName. Spreading the string splits it by code
  // points, so a first character made of a surrogate pair isn't cut in half as personName[0] would
  // do. An empty name gives undefined, which renders nothing.
  const { amount, image, personName, profitLabel, style, text, title } = props;
  const { color } = useTheme();
  const styles = useStyles(sheet);
  return (
    <View style={[styles.promo, style]}>
      <Picture source={image} style={styles.promoPicture} />
      <Text variant="h3">{title}</Text>
      <Text>{text}</Text>
      <View style={styles.person}>
        <View
          style={[
            styles.avatar,
            backgroundImageStyle(`linear-gradient(${color.accentBlue}, ${color.accentViolet})`),
          ]}
        >
          <Text color="accentWhite" font="InterMedium">
            {[...personName][0]}
          </Text>
        </View>
        <View style={styles.title}>
          <Text color="textHead" font="InterMedium">
            {personName}
          </Text>
          <Text variant="body-s">{profitLabel}</Text>
        </View>
        <Text color="accentGreen" font="InterNumbers" variant="h5">
          {amount}
        </Text>
      </View>
    </View>
  );
}

/** What a product could bring somebody. Its texts say that this is an example. */
function LitePromoCard(props: LitePromoCardProps) {
  // Gives Promo its dark theme, so both exported promo cards look the same whatever theme the app
  // is in.
  return (
    <ThemeProvider value="dark">
      <Promo {...props} />
    </ThemeProvider>
  );
}

/**
 * The texts are looked up during render and not in a constant at module level, so each render asks
 * the localization again. The picture has the same name as the earn tool's.
 */
export function LiteEarnPromoCard({ style }: Placed) {
  return (
    <LitePromoCard
      amount={t('liteOverviewModal.earn.amount')}
      image={litePicture('earn')}
      personName={t('liteOverviewModal.earn.user')}
      profitLabel={t('liteOverviewModal.earn.profit')}
      style={style}
      text={t('liteOverviewModal.earn.text')}
      title={t('liteOverviewModal.earn.title')}
    />
  );
}

/**
 * Differs from the earn card only in its translation keys and picture; the layout is wholly
 * LitePromoCard's.
 */
export function LiteAutoInvestPromoCard({ style }: Placed) {
  return (
    <LitePromoCard
      amount={t('liteAutoInvestModal.promo.amount')}
      image={litePicture('schedule')}
      personName={t('liteAutoInvestModal.promo.user')}
      profitLabel={t('liteAutoInvestModal.promo.profit')}
      style={style}
      text={t('liteAutoInvestModal.promo.text')}
      title={t('liteAutoInvestModal.promo.title')}
    />
  );
}

/**
 * Styles later in an array override earlier ones, so tool replaces the card's larger padding with
 * SPACE.m. The accent card has no horizontal padding, which lets its image reach both sides, and
 * inset gives the texts theirs. The promo picture lies absolutely in the top right corner, where
 * the card's hidden overflow clips it to the rounded edge.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    ...theme.shadow.s,
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.l,
    padding: SPACE.l,
  },
  head: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  title: { flex: 1 },
  tool: { gap: SPACE.s, overflow: 'hidden', padding: SPACE.m },
  frame: {
    backgroundColor: theme.color.liteBanner,
    borderRadius: RADIUS.s,
    height: 110,
    marginTop: SPACE.s,
    overflow: 'hidden',
  },
  accent: {
    backgroundColor: theme.color.liteBanner,
    borderRadius: RADIUS.l,
    gap: SPACE.s,
    paddingVertical: SPACE.l,
  },
  inset: { paddingHorizontal: SPACE.l },
  promo: {
    backgroundColor: theme.color.liteBanner,
    borderRadius: RADIUS.l,
    gap: SPACE.s,
    overflow: 'hidden',
    padding: SPACE.l,
  },
  promoPicture: { height: 52, opacity: 0.6, position: 'absolute', right: 0, top: 0, width: 52 },
  person: {
    alignItems: 'center',
    backgroundColor: colorWithOpacity(theme.color.accentWhite, 0.08),
    borderRadius: RADIUS.m,
    flexDirection: 'row',
    gap: SPACE.m,
    marginTop: SPACE.s,
    padding: SPACE.m,
  },
  avatar: {
    alignItems: 'center',
    borderRadius: RADIUS.pill,
    height: 40,
    justifyContent: 'center',
    width: 40,
  },
}));
