/*
 * Shows the checks dashboard behind its gate and holds the active check's id above the content,
 * where a route param can clear it. The content reports its own changes through the same setter.
 */
import { useEffect, useState } from 'react';
import { Screen } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ChecksGate } from '../components/checkGates';
import { ChecksDashboardScreenContent } from '../components/dashboard/ChecksDashboardScreenContent';

export function ChecksDashboardScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'ChecksDashboard'>();
  const [activeCheckId, setActiveCheckId] = useState<string | null>(null);

  useEffect(() => {
    if (!params?.removeEmptyCheck) return;
    setActiveCheckId(null);
    // The flag is used up at once: left in the params, it would clear the selection again whenever
    // they change.
    navigation.setParams({ removeEmptyCheck: undefined });
  }, [navigation, params]);

  return (
    <ChecksGate>
      <Screen testID={name}>
        <ChecksDashboardScreenContent
          activeCheckId={activeCheckId}
          onActiveCheckChange={setActiveCheckId}
        />
      </Screen>
    </ChecksGate>
  );
}
