/*
 * Draws token burnings as cards: a short section for the landing screen and the single card it is
 * made of. A card stacks rows for the date, the amount and the transaction, and its content
 * depends on which of these the burning has. A burning whose amount is null is shown as upcoming.
 */
import ExternalLink from 'lucide-react-native/icons/external-link';
import { View, type ViewProps } from 'react-native';
import { browserOpen } from '#/platform/browserOpen';
import {
  ButtonSecondary,
  ButtonSimple,
  Icon,
  type IconDrawing,
  Row,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import type { KxtBurnTransaction } from '../../core/api/kxtToken';
import { kxtFormat } from '../../utils/kxtFormat';

/**
 * Also the threshold for the button: two burnings show no button, three show two cards and the
 * button.
 */
const SHOWN_IN_SECTION = 2;

type BurningRowProps = {
  icon?: IconDrawing;
  /**
   * Leaves out the line above the row; it divides rows and would double the card's top edge.
   */
  isFirst?: boolean;
  /**
   * Given only when there is somewhere to go, together with the icon that hints at it.
   */
  onPress?: () => void;
  title: string;
  value: string;
};

function BurningRow({ icon, isFirst, onPress, title, value }: BurningRowProps) {
  const styles = useStyles(sheet);
  return (
    <Row onPress={onPress} style={[styles.row, !isFirst && styles.ruled]}>
      <Text color="textHead" style={styles.title}>
        {title}
      </Text>
      <Text color="textHead" numberOfLines={1} style={styles.value}>
        {value}
      </Text>
      {icon && <Icon color="iconSecondary" Icon={icon} size={16} />}
    </Row>
  );
}

/**
 * The amount is compared with null strictly, so a burning of 0 would still show as a figure, not
 * as upcoming. The transaction row needs a hash, and opens the browser only if there is an
 * explorer address as well. The hash is cut to its first 8 and last 6 characters, so one of 66
 * takes 15 places with the ellipsis.
 */
export function BurningItem({ data }: { data: KxtBurnTransaction }) {
  const styles = useStyles(sheet);
  const { amount, createdAt, explorerUrl, transactionHash } = data;
  return (
    <Row.Container testID="BurningItem">
      <BurningRow
        isFirst
        title={t('screen.token.burning.date')}
        value={dateFormatWithMask(dateFromSeconds(createdAt), { mask: 'D MMM YYYY' })}
      />
      {amount === null ? (
        <Text color="textHint" style={[styles.futureBorn, styles.ruled]}>
          {t('screen.token.burning.upcoming')}
        </Text>
      ) : (
        <BurningRow title={t('screen.token.burning.amount')} value={kxtFormat(amount)} />
      )}
      {transactionHash && (
        <BurningRow
          icon={explorerUrl ? ExternalLink : undefined}
          onPress={explorerUrl ? () => browserOpen(explorerUrl) : undefined}
          title={t('screen.token.burning.transaction')}
          value={`${transactionHash.slice(0, 8)}…${transactionHash.slice(-6)}`}
        />
      )}
    </Row.Container>
  );
}

type BurningSectionProps = ViewProps & {
  data: KxtBurnTransaction[];
  onAllBurningsPress: () => void;
};

/**
 * Takes the burnings from the front of the list without sorting, so the caller's order decides
 * which are shown. The caller's style is laid over the section's own.
 */
export function BurningSection({ data, onAllBurningsPress, style, ...props }: BurningSectionProps) {
  const styles = useStyles(sheet);
  return (
    <View {...props} style={[styles.section, style]}>
      {data.slice(0, SHOWN_IN_SECTION).map((burning) => (
        <BurningItem key={burning.id} data={burning} />
      ))}
      {data.length > SHOWN_IN_SECTION && (
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={onAllBurningsPress}
          testID="Boost/seeAllBurnings"
          text={t('screen.token.landing.allBurnings')}
        />
      )}
    </View>
  );
}

/**
 * The upcoming text isn't inside a Row, so `futureBorn` brings its own padding.
 */
const sheet = Styles.create(({ theme }) => ({
  section: { gap: SPACE.m },
  row: { gap: SPACE.xs },
  ruled: { borderTopColor: theme.color.bgLayer2, borderTopWidth: 1 },
  title: { marginRight: SPACE.m, opacity: 0.7 },
  value: { flex: 1, textAlign: 'right' },
  futureBorn: { paddingHorizontal: SPACE.l, paddingVertical: 11, textAlign: 'right' },
}));
