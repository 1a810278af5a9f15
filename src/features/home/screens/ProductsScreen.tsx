/*
 * Lists the offered products by group, and lets a user who may edit pick and arrange those for the
 * home screen. One state, `draft`, decides the mode: undefined means browsing, where a press opens
 * a product, and a list means select mode, where a press adds or removes it. Edit copies the
 * current products into the draft, dragging and toggling change just that copy, and Save writes it
 * to the account store while Cancel drops it. Tooltip tours introduce the Edit button and the
 * sorting, guarded by one shared mark.
 */
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { accountStoreActions } from '#/features/account/core/accountStore';
import { TarnwickProductsSection } from '#/features/tarnwick/components/tarnwickSections';
import {
  ButtonSecondary,
  ButtonSimple,
  Screen,
  SortableRows,
  SPACE,
  Text,
  TooltipProvider,
  TooltipView,
  toastErrorShow,
  useTooltip,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { homeShownMark, homeStore, homeWasShown } from '../core/homeStore';
import {
  HOME_PRODUCT_CELL_HEIGHT,
  HomeProductCell,
  HomeProductDraggingContext,
  HomeProductGrid,
  useProductGrid,
} from '../products/HomeProductCell';
import {
  HOME_PRODUCTS_MIN,
  HomeProduct,
  HomeProductLocation,
  homeProductIsVisible,
} from '../products/homeProducts';
import { useHomePageSetup, useProductOpen } from '../products/useHomeProducts';
import {
  homeCaptureProductEditClick,
  homeCaptureProductMenuView,
  homeCaptureProductTopSet,
} from '../utils/analytics/homeCapture';

/**
 * The order here is the order on screen, for the groups and within them. Each key completes a
 * translation key, so `pay` is titled by `products.pay`. A product must be named here to appear in
 * the group grids, and is left out while it is not offered.
 */
const SECTIONS: Record<string, HomeProduct[]> = {
  pay: ['buyCrypto', 'p2p', 'cryptoCard', 'kxCard', 'quickSend', 'checks', 'codes', 'giftCards'],
  trade: [
    'spot',
    'margin',
    'futures',
    'tradFi',
    'convert',
    'grid',
    'bots',
    'cognara',
    'markets',
    'otc',
    'predictions',
    'tournament',
  ],
  earn: [
    'lending',
    'autoInvest',
    'bundles',
    'launchpad',
    'miningPool',
    'borrow',
    'institutionalLoan',
  ],
  token: ['overview', 'buyToken', 'boost'],
  programs: ['referral', 'affiliate', 'vip'],
  tools: ['activities', 'analytics', 'aml'],
  ecosystem: ['kxVessim', 'kxNetwork', 'ferrolot', 'quillon'],
};

/**
 * Each tour counts its steps from 0. Edit is mounted while browsing, Sort and Save in select mode,
 * so the equal numbers of the two tours do not meet.
 */
const ProductsOnboardingEditingStepIndex = { Edit: 0 } as const;
const ProductsOnboardingSortingStepIndex = { Sort: 0, Save: 1 } as const;
/**
 * Both tours check this mark: once sorting has been introduced, the hint at the Edit button is no
 * longer needed either.
 */
const SORTING_TOUR = 'productsSorting';

function Section({ children, id, testID }: { children: ReactNode; id: string; testID?: string }) {
  return (
    <View style={{ gap: SPACE.m }} testID={testID}>
      <Text.Heading variant="body" color="textHead" font="InterMedium">
        {t(`products.${id}`)}
      </Text.Heading>
      {children}
    </View>
  );
}

/**
 * `onChange` receives the whole list in its new order, `onToggle` a single product.
 */
type SelectionProps = {
  onChange: (selection: HomeProduct[]) => void;
  onToggle: (product: HomeProduct) => void;
  selection: HomeProduct[];
};

/**
 * Keeps no copy of the list: a finished drag goes up through `onChange` and comes back as
 * `selection`. The drag state is handed to the cells by context.
 */
function Selection({ onChange, onToggle, selection }: SelectionProps) {
  const { columns, gap, width } = useProductGrid();
  const [isDragging, setIsDragging] = useState(false);
  return (
    <Section id="home" testID="ProductsSelection">
      <TooltipView
        name={t('products.tourTitle.sort')}
        order={ProductsOnboardingSortingStepIndex.Sort}
        text={t('products.tour.sort')}
      >
        <HomeProductDraggingContext value={isDragging}>
          <SortableRows
            gap={gap}
            grid={{ columns, width }}
            itemKey={(id) => id}
            items={selection}
            onDragChange={setIsDragging}
            onDragEnd={({ data }) => onChange(data)}
            renderRow={(id, handle) => (
              <HomeProductCell handle={handle} id={id} isSelected onPress={onToggle} />
            )}
            rowHeight={HOME_PRODUCT_CELL_HEIGHT}
          />
        </HomeProductDraggingContext>
      </TooltipView>
      <Text color="textHint" variant="body-s">
        {t('products.hint')}
      </Text>
    </Section>
  );
}

/** Every product, and the choice of those that the home screen shows. */
export function ProductsScreen() {
  const tooltip = useTooltip();
  const features = useAppFeatures();
  const offered = Object.values(HomeProduct).filter((each) => homeProductIsVisible(each, features));
  const { canEdit, products } = useHomePageSetup();
  const { open, opener } = useProductOpen(offered, HomeProductLocation.Products);
  /** In the arranged order; there is one only in select mode. */
  const [draft, setDraft] = useState<HomeProduct[]>();
  // Losing `canEdit` leaves select mode at once, even with a draft present. Use `selection` rather
  // than `draft` for what is on screen.
  const selection = canEdit ? draft : undefined;

  // The first visit is for finding a product; the second tells that they can be chosen.
  const visit = useEffectEvent(() => {
    // The view is reported for everyone, but the visits are counted just for those who can edit.
    homeCaptureProductMenuView();
    if (!canEdit) return;
    // A stored 1 becomes 2 and may start the tour; a stored 2 becomes 3 and does not, so the hint
    // is tied to one visit.
    const productsVisits = homeStore.getState().productsVisits + 1;
    homeStore.setState({ productsVisits });
    if (productsVisits === 2 && !homeWasShown(SORTING_TOUR))
      tooltip.current?.start(t('products.tourTitle.edit'));
  });
  // `visit` is an effect event, so the empty dependency list runs it on mount while it still reads
  // the current values.
  useEffect(() => visit(), []);

  // The draft starts from the products now on the home screen. The mark must be set after the
  // check, or the tour would not start on the first edit.
  const edit = () => {
    homeCaptureProductEditClick();
    setDraft(products);
    if (!homeWasShown(SORTING_TOUR)) tooltip.current?.start(t('products.tourTitle.sort'));
    homeShownMark(SORTING_TOUR);
  };
  // Removing keeps the order of the rest and adding appends: from a, b, c, toggling b gives a, c,
  // and toggling it again gives a, c, b.
  const toggle = (product: HomeProduct) =>
    setDraft((list = []) =>
      list.includes(product) ? list.filter((each) => each !== product) : [...list, product],
    );
  // Reports the abandoned selection; the stored products are left as they were.
  const cancel = () => {
    homeCaptureProductTopSet({ error: null, isCanceled: true, products: selection ?? [] });
    setDraft(undefined);
  };
  // The attempt is reported whether or not it succeeds. Exactly `HOME_PRODUCTS_MIN` products are
  // enough; with fewer, a toast appears and the draft is kept, so the user can go on choosing.
  const handleConfirmSelect = () => {
    const chosen = selection ?? [];
    const error = chosen.length < HOME_PRODUCTS_MIN ? 'minAmountError' : null;
    homeCaptureProductTopSet({ error, isCanceled: false, products: chosen });
    if (error) return toastErrorShow(t('products.toast.minAmountError'));
    accountStoreActions().setProducts(chosen);
    setDraft(undefined);
  };

  // The content is keyed by the mode, so entering or leaving select mode mounts it anew and drops
  // the state inside it. Toggling and dragging leave the key unchanged.
  return (
    <TooltipProvider ref={tooltip}>
      <Screen testID="Products">
        <Screen.Content
          contentContainerStyle={{ gap: SPACE.xl, paddingBottom: SPACE.l }}
          key={String(!selection)}
        >
          {selection && <Selection onChange={setDraft} onToggle={toggle} selection={selection} />}
          {!selection && <TarnwickProductsSection />}
          {Object.entries(SECTIONS).map(([id, all]) => {
            // Filtering keeps the group's own order. A group with nothing on offer is skipped
            // together with its title.
            const own = all.filter((each) => offered.includes(each));
            return (
              own.length > 0 && (
                <Section id={id} key={id}>
                  <HomeProductGrid
                    onPress={selection ? toggle : open}
                    products={own}
                    selection={selection}
                  />
                </Section>
              )
            );
          })}
        </Screen.Content>
        {canEdit && (
          <Screen.ButtonContainer horizontal>
            {selection ? (
              <>
                <TooltipView
                  key="Save"
                  name={t('products.tourTitle.save')}
                  order={ProductsOnboardingSortingStepIndex.Save}
                  style={{ flex: 1 }}
                  text={t('products.tour.save')}
                >
                  <ButtonSimple
                    onPress={handleConfirmSelect}
                    testID="Save"
                    text={t('global.action.save')}
                  />
                </TooltipView>
                <View style={{ flex: 1 }}>
                  <ButtonSimple
                    Button={ButtonSecondary}
                    onPress={cancel}
                    testID="Cancel"
                    text={t('global.action.cancel')}
                  />
                </View>
              </>
            ) : (
              <TooltipView
                name={t('products.tourTitle.edit')}
                order={ProductsOnboardingEditingStepIndex.Edit}
                style={{ flex: 1 }}
                text={t('products.tour.edit')}
              >
                <ButtonSimple
                  Button={ButtonSecondary}
                  onPress={edit}
                  testID="Edit"
                  text={t('products.edit')}
                />
              </TooltipView>
            )}
          </Screen.ButtonContainer>
        )}
      </Screen>
      {opener}
    </TooltipProvider>
  );
}
