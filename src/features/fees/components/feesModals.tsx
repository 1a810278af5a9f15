/*
 * Shows what it costs to move an asset, and provides the links used around those fees. The asset
 * modal takes its entries from the payload, puts the usable ones first and draws a card for each,
 * with deposits beside withdrawals. The wording of fees and limits is left to `core/fees`; the
 * card picks the fields and the colours. The promotions link opens a modal of its own.
 */
import { View } from 'react-native';
import {
  Modal,
  ModalInfo,
  type ModalProps,
  modalPresent,
  RADIUS,
  SPACE,
  Styles,
  TableCell,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import {
  type FeesAsset,
  feesEntriesSortByAvailability,
  feesEntryTitle,
  feesFormatFee,
  feesFormatLimit,
} from '../core/fees';
import type { FeesEntry } from '../core/feesList';

function FeesEntryCard({ entry }: { entry: FeesEntry }) {
  const styles = useStyles(sheet);
  // The direction is also part of the field names and the translation key: `withdraw` reads
  // `withdrawFee`, `withdrawLimit` and `fees.asset.withdraw`. Renaming any of them has to keep
  // this pattern.
  const directionRender = (direction: 'deposit' | 'withdraw', isOpen: boolean) => {
    // `as const` keeps the colour names as literal types; without it `valueColor` would widen to
    // `string`.
    const cell = { style: styles.cell, valueColor: isOpen ? 'textHead' : 'textHint' } as const;
    return (
      <View style={styles.direction}>
        <Text variant="h5">{t(`fees.asset.${direction}`)}</Text>
        <TableCell
          {...cell}
          label={t('fees.asset.fee')}
          value={feesFormatFee(entry[`${direction}Fee`], isOpen, entry.ticker, t)}
        />
        <TableCell
          {...cell}
          label={t('fees.asset.limit')}
          value={feesFormatLimit(entry[`${direction}Limit`], isOpen, entry.ticker, t)}
        />
      </View>
    );
  };
  return (
    <View style={styles.card} testID={`FeesEntry_${entry.code}`}>
      <Text variant="h4">{feesEntryTitle(entry)}</Text>
      <View style={styles.directions}>
        {directionRender('deposit', entry.isDepositable)}
        {directionRender('withdraw', entry.isWithdrawal)}
      </View>
    </View>
  );
}

/** What an asset's deposits and withdrawals cost, network by network. */
export function FeesAssetModal({ onReject, payload: { entries, ticker } }: ModalProps<FeesAsset>) {
  // Cards are keyed by `code`, so codes have to differ within one asset.
  return (
    <Modal onClose={onReject} testID="FeesAssetModal">
      <Modal.Content>
        <Modal.Title>{t('fees.asset.title', { ticker })}</Modal.Title>
        {feesEntriesSortByAvailability(entries).map((entry) => (
          <FeesEntryCard key={entry.code} entry={entry} />
        ))}
      </Modal.Content>
    </Modal>
  );
}

/**
 * Each way is part of two translation keys, so a new one needs both a title and a text.
 */
function FeesPromotionsModal({ onReject }: ModalProps) {
  const styles = useStyles(sheet);
  return (
    <ModalInfo onClose={onReject} testID="FeesPromotionsModal" title={t('fees.main.promotions')}>
      {['hold', 'network'].map((way) => (
        <View key={way} style={styles.card}>
          <Text variant="h4">{t(`fees.promotions.${way}.title`)}</Text>
          <Text>{t(`fees.promotions.${way}.text`)}</Text>
        </View>
      ))}
    </ModalInfo>
  );
}

type FeesLinkProps = { children: string; onPress: () => void; testID: string };

/**
 * The negative margin cancels the padding, which enlarges the area that can be pressed without
 * moving the neighbours.
 */
export function FeesLink(props: FeesLinkProps) {
  return (
    <Text
      accessibilityRole="link"
      color="link"
      style={{ marginVertical: -SPACE.m, paddingVertical: SPACE.m }}
      variant="body-s"
      {...props}
    />
  );
}

export function FeesPromotionsLink({ children }: { children: string }) {
  // Renders nothing where the region has promotions switched off, so callers needn't check.
  if (!envRegion().isFeesPromotionsEnabled) return null;
  return (
    <FeesLink onPress={() => modalPresent(FeesPromotionsModal)} testID="FeesPromotionsLink">
      {children}
    </FeesLink>
  );
}

const sheet = Styles.create(({ theme }) => ({
  card: {
    borderColor: theme.color.border,
    borderRadius: RADIUS.l,
    borderWidth: 1,
    gap: SPACE.s,
    marginTop: SPACE.m,
    padding: SPACE.l,
  },
  directions: { flexDirection: 'row', gap: SPACE.l },
  direction: { flex: 1, gap: SPACE.xs },
  cell: { flexBasis: 'auto', flexGrow: 0 },
}));
