// Ways from a currency's details to what else can be done with it.
import ChartLine from 'lucide-react-native/icons/chart-line';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Compass from 'lucide-react-native/icons/compass';
import ExternalLink from 'lucide-react-native/icons/external-link';
import Sprout from 'lucide-react-native/icons/sprout';
import Ticket from 'lucide-react-native/icons/ticket';
import type { StyleProp, ViewStyle } from 'react-native';
import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import {
  useKxCodeNavigation,
  useKxtBoostNavigation,
  useLendingNavigation,
} from '#/features/products/productNavigation';
import { browserOpen } from '#/platform/browserOpen';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  type Color,
  Icon,
  type IconDrawing,
  modalPresent,
  Pressable,
  RADIUS,
  Row,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureGetCodeCreation } from '#/shared/other/features/featureCombined';
import { featureIsEnabled, featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { codeCreationBlockingFeature } from '../../core/codeCreation';

type SectionProps = { style?: StyleProp<ViewStyle>; ticker: string };

type BalanceFakeAccordionProps = Pick<SectionProps, 'style'> & {
  title: string;
  /**
   * The result is ignored, so handlers that return a promise fit as well as those that return
   * nothing.
   */
  onPress: () => unknown;
  LeftIcon?: IconDrawing;
  /**
   * Has an effect just together with `LeftIcon`, as the right colour has with `RightIcon`.
   */
  leftIconMainColor?: Color;
  RightIcon?: IconDrawing;
  rightIconMainColor?: Color;
  testID?: string;
};

/** A card that looks like the closed ones around it, but leads elsewhere. */
function BalanceFakeAccordion({
  LeftIcon,
  leftIconMainColor,
  onPress,
  RightIcon,
  rightIconMainColor,
  style,
  testID,
  title,
}: BalanceFakeAccordionProps) {
  const styles = useStyles(sheet);
  // The handler is wrapped so that the press event isn't passed on. The navigation functions given
  // here may take parameters, as the one for codes does, and would receive the event as if it were
  // theirs.
  return (
    <Pressable onPress={() => onPress()} style={[styles.card, style]} testID={testID}>
      <Row.Cell>
        {LeftIcon && <Icon color={leftIconMainColor} Icon={LeftIcon} size={20} />}
        <Text color="textHead" style={styles.title} variant="h5">
          {title}
        </Text>
        {RightIcon && <Icon color={rightIconMainColor} Icon={RightIcon} size={20} />}
      </Row.Cell>
    </Pressable>
  );
}

/**
 * The card is shown whatever the state of the feature; the press decides where it leads.
 */
export function CodesSection({ style, ticker }: SectionProps) {
  const features = useAppFeatures();
  const open = useKxCodeNavigation();
  // Reads the features of the latest render. If code creation is enabled, the screen opens with
  // this ticker filled in; otherwise a modal opens for the feature that
  // codeCreationBlockingFeature picks as the obstacle.
  const press = () =>
    featureIsEnabled(featureGetCodeCreation(features))
      ? open({ ticker })
      : modalPresent(KycDisabledModal, { feature: codeCreationBlockingFeature(features) });
  return (
    <BalanceFakeAccordion
      LeftIcon={Ticket}
      onPress={press}
      RightIcon={ChevronRight}
      style={style}
      testID="CodesSection"
      title={t('balance.details.creteCode')}
    />
  );
}

export function LendingSection({ style, ticker }: SectionProps) {
  const { data: currency } = useCurrencyMeta(ticker);
  const open = useLendingNavigation();
  // useAppFeatures is a hook, so it must stay on the left of `||`, where it runs on each render.
  // The card is also absent until the metadata has loaded, since an undefined currency doesn't
  // count as stable.
  if (featureIsHidden(useAppFeatures().earn) || !currency?.isStable) return null;
  // The currency is certain to be known here, so its name can go into the title without a
  // fallback.
  return (
    <BalanceFakeAccordion
      LeftIcon={Sprout}
      onPress={open}
      RightIcon={ChevronRight}
      style={style}
      testID="LendingSection"
      title={t('balance.details.lend', { currency: currency.name })}
    />
  );
}

/**
 * Takes no ticker, so the caller must choose the currency beside which it appears. It is hidden by
 * the `kxt` feature alone.
 */
export function BoostSection({ style }: Pick<SectionProps, 'style'>) {
  const open = useKxtBoostNavigation();
  if (featureIsHidden(useAppFeatures().kxt)) return null;
  return (
    <BalanceFakeAccordion
      LeftIcon={ChartLine}
      onPress={open}
      RightIcon={ChevronRight}
      style={style}
      testID="BoostSection"
      title={t('balance.details.boost')}
    />
  );
}

export function BalanceExplorersSection({ style, ticker }: SectionProps) {
  // Gives a list of cards without a wrapper, so they become direct children of the caller's layout
  // and each gets `style`. Without metadata or explorers the result is undefined, and for an empty
  // list an empty array; React draws nothing for either. Addresses are the keys and should be
  // unique within a currency. The cards share one test id.
  return useCurrencyMeta(ticker).data?.explorers?.map(({ name, url }) => (
    <BalanceFakeAccordion
      key={url}
      LeftIcon={Compass}
      onPress={() => browserOpen(url)}
      RightIcon={ExternalLink}
      style={style}
      testID="BalanceExplorer"
      title={name}
    />
  ));
}

/**
 * The title takes the free width, which pushes the right icon to the edge.
 */
const sheet = Styles.create(({ theme }) => ({
  card: { backgroundColor: theme.color.bgLayer1, borderRadius: RADIUS.l },
  title: { flex: 1 },
}));
