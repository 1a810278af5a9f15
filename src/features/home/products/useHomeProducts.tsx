import { useState } from 'react';
import { accountStore } from '#/features/account/core/accountStore';
import { subAccountIsSwitched } from '#/features/account/core/subAccount/subAccountIsSwitched';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useUser } from '#/shared/api/core/session/useUser';
import { useStore } from '#/shared/designSystem';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { homeCaptureProductItemClick } from '../utils/analytics/homeCapture';
import { HOME_PRODUCT_LOOKS } from './homeProductLooks';
import {
  type HomeProduct,
  type HomeProductLocation,
  homeProductListInitial,
  homeProductListWithFallback,
} from './homeProducts';
import type { ProductRequest } from './ProductOpener';

const ProductOpener = lazyPart(() => import('./ProductOpener').then((m) => m.ProductOpener));

/** The products that the home screen shows. Only a main account has a choice of its own. */
export function useHomePageSetup() {
  const features = useAppFeatures();
  const isInSubAccount = subAccountIsSwitched(useUser().data);
  const canEdit = useIsLoggedIn() && !isInSubAccount;
  const saved = useStore(accountStore, (state) => state.products);
  const initial = homeProductListInitial(isInSubAccount);
  return {
    canEdit,
    products: homeProductListWithFallback(canEdit ? saved : [], features, initial),
  };
}

/**
 * What opens products, and the queries that it decides by, come after the first frame: draw
 * `opener`, and a press that is made before then waits for it.
 */
export function useProductOpen(products: HomeProduct[], source: HomeProductLocation) {
  const [request, setRequest] = useState<ProductRequest>();
  const open = (product: HomeProduct) => {
    homeCaptureProductItemClick({ productName: HOME_PRODUCT_LOOKS[product].productName, source });
    setRequest({ product });
  };
  return { open, opener: <ProductOpener products={products} request={request} /> };
}
