/*
 * Builds the explanatory modal: a cell for each of two asset tabs, then a cell for each tool whose
 * feature is visible. The visible tools are worked out once per render, and that list also decides
 * whether the promo card closes the content. The asset cells get their overlapping currency icons
 * from the lite asset list, which each icon row reads for itself. The single button resolves the
 * modal, while closing it rejects.
 */
import CalendarSync from 'lucide-react-native/icons/calendar-sync';
import CreditCard from 'lucide-react-native/icons/credit-card';
import PiggyBank from 'lucide-react-native/icons/piggy-bank';
import { View } from 'react-native';
import {
  ButtonSimple,
  CurrencyIcon,
  Modal,
  type ModalProps,
  RADIUS,
  SPACE,
  Styles,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { useLiteAssetList } from '../assets/liteAssetQueries';
import { LiteAssetTab, liteAssetMatchesTab } from '../assets/liteAssets';
import {
  LiteEarnPromoCard,
  LiteOverviewAssetCell,
  LiteOverviewToolCell,
  litePicture,
} from './liteModalCells';

const ICONS_SHOWN = 3;

/** The best known of a kind, one half over the other. */
function AssetIcons({ tab }: { tab: LiteAssetTab }) {
  const styles = useStyles(sheet);
  // Filtering comes before the cut to three, so the icons are the first three of this tab and not
  // the tab's share of the first three assets. With no list yet the row is simply empty.
  const assets = useLiteAssetList().assets?.filter((asset) => liteAssetMatchesTab(asset, tab));
  return (
    <View style={styles.icons}>
      {assets?.slice(0, ICONS_SHOWN).map(({ currency, currencyImage }) => (
        <View key={currency} style={styles.icon}>
          <CurrencyIcon size={28} url={currencyImage} />
        </View>
      ))}
    </View>
  );
}

/**
 * The keys serve three purposes: they index the app features, these looks and the translation
 * keys. A new tool therefore needs all three under the same name.
 */
const TOOLS = {
  earn: { Icon: PiggyBank, iconColor: 'accentGreen', image: 'earn' },
  autoInvest: { Icon: CalendarSync, iconColor: 'accentBlue', image: 'schedule' },
  cryptoCard: { Icon: CreditCard, iconColor: 'accentOrange', image: 'cardTile' },
} as const;

/** Explains what the lite app is for. */
export function LiteOverviewModal({ onReject, onResolve }: ModalProps) {
  const features = useAppFeatures();
  // The literal array fixes the order on screen; filtering only leaves gaps out, so with
  // autoInvest hidden the card follows earn directly.
  const tools = (['earn', 'autoInvest', 'cryptoCard'] as const).filter((tool) =>
    featureIsVisible(features[tool]),
  );
  return (
    <Modal onClose={onReject} testID="LiteOverviewModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.m, paddingBottom: SPACE.l }}>
        <Modal.Title>{t('liteOverviewModal.title')}</Modal.Title>
        <Modal.Text>{t('liteOverviewModal.text')}</Modal.Text>
        {([LiteAssetTab.Crypto, LiteAssetTab.Fiat] as const).map((tab) => (
          <LiteOverviewAssetCell
            icons={<AssetIcons tab={tab} />}
            key={tab}
            text={t(`liteOverviewModal.asset.${tab}.text`)}
            title={t(`liteOverviewModal.asset.${tab}.title`)}
          />
        ))}
        {tools.map((tool) => {
          // The image is taken out because the cell wants a full URL, which litePicture makes of
          // this short name; the rest passes through unchanged.
          const { image, ...looks } = TOOLS[tool];
          return (
            <LiteOverviewToolCell
              {...looks}
              image={litePicture(image)}
              key={tool}
              text={t(`liteOverviewModal.tool.${tool}.text`)}
              title={t(`liteOverviewModal.tool.${tool}.title`)}
            />
          );
        })}
        {tools.includes('earn') && <LiteEarnPromoCard />}
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve()}
          testID="GotIt"
          text={t('liteOverviewModal.gotIt')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * The negative margin pulls each next icon over the previous one, and the row's right padding
 * gives back the same SPACE.s after the last. A 28 px icon with 2 px of padding on both sides is
 * 32 high, which is the row's minimum height, so the row doesn't grow when the icons arrive.
 */
const sheet = Styles.create(({ theme }) => ({
  icons: { flexDirection: 'row', minHeight: 32, paddingRight: SPACE.s },
  icon: {
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.pill,
    marginRight: -SPACE.s,
    padding: 2,
  },
}));
