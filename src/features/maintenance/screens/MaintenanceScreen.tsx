import {
  apiMaintenanceQuery,
  MaintenanceStatus,
} from '#/shared/api/core/maintenance/apiMaintenanceQuery';
import { maintenanceLeaveAction } from '#/shared/api/core/maintenance/maintenanceLeaveAction';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Screen } from '#/shared/designSystem';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { useNavigationBackIntercept } from '#/shared/navigation/core/useNavigationBackIntercept';
import type { StackRoute } from '#/shared/navigation/core/useRoute';
import { MaintenanceUI } from '../components/MaintenanceUI';

type MaintenanceScreenProps = { navigation: StackNavigation; route: StackRoute };

/** Stands in front of all screens while the exchange is down. */
export function MaintenanceScreen({ navigation, route }: MaintenanceScreenProps) {
  const { refetch } = useQuery(apiMaintenanceQuery());

  const refresh = async () => {
    const { data, isSuccess } = await refetch();
    // The app may have left by itself with the same answer.
    if (isSuccess && data === MaintenanceStatus.Available && navigation.isFocused()) {
      navigation.dispatch(maintenanceLeaveAction(navigation.getState()));
    }
  };

  // The screens beneath need the exchange: whoever goes back to them looks for it again.
  useNavigationBackIntercept(true, refresh);

  return (
    <Screen testID={route.name}>
      <Screen.Content contentContainerStyle={{ alignItems: 'center' }}>
        <MaintenanceUI onRefresh={refresh} />
      </Screen.Content>
    </Screen>
  );
}
