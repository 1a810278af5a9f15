import {
  CommonActions,
  type ParamListBase,
  type StackNavigationState,
} from '@react-navigation/native';
import { useState } from 'react';
import { modalLazy, modalPresentWithHandle } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationBackIntercept } from '#/shared/navigation/core/useNavigationBackIntercept';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { LiteAppMode } from './liteStore';

const animatedLoad = () => import('./liteAppModeSwitchAnimated');

const LiteHistoryProReturnModal = modalLazy(async () => {
  const [{ LiteHistoryProReturnModal: Return }] = await Promise.all([
    import('./LiteHistoryProReturnModal'),
    // There by the time that it is wanted.
    animatedLoad(),
  ]);
  return Return;
});

/** On the way back from a pro history that the lite one led to, asks whether to stay in the pro app. */
export function useLiteHistoryProReturn(fromLiteHistory?: boolean): void {
  const navigation = useNavigation();
  const { key } = useRoute();
  const [isAsking, setIsAsking] = useState(fromLiteHistory === true);

  const ask = async (leave: () => void) => {
    const modal = modalPresentWithHandle(LiteHistoryProReturnModal);
    const modeTo = await modal.getResult();
    await modal.waitUntilDismissed();
    if (modeTo === LiteAppMode.Pro) {
      setIsAsking(false);
      navigation.dispatch((state: StackNavigationState<ParamListBase>) => {
        const routes = state.routes.filter((route) => route.name === 'Tabs' || route.key === key);
        return CommonActions.reset({ ...state, routes, index: routes.length - 1 });
      });
      return;
    }
    await (await animatedLoad()).liteAppModeSwitchReported(modeTo, 'history', leave);
  };
  // A dismissed question keeps the user here, and so does a switch that fails.
  useNavigationBackIntercept(isAsking, ask);
}
