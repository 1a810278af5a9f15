import History from 'lucide-react-native/icons/history';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { historyNavigate } from '#/features/history/utils/historyNavigate';
import { isLiteMode } from '#/features/lite/utils/appMode/isLiteMode';
import { ButtonIcon, ButtonPlainPrimary, SPACE } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRouteIsRegistered } from '#/shared/navigation/core/useRouteIsRegistered';

export function BorrowHeaderButtons({ children }: { children: ReactNode }) {
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row', gap: SPACE.l }}>{children}</View>
  );
}

type BorrowHistoryButtonProps = { subTab: 'borrow' | 'institutionalLoan'; testID: string };

export function BorrowHistoryButton({ subTab, testID }: BorrowHistoryButtonProps) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  if (!useRouteIsRegistered(isLiteMode() ? 'LiteHistory' : 'History')) return null;
  return (
    <ButtonIcon
      accessibilityLabel={t('borrow.history')}
      Button={ButtonPlainPrimary}
      Icon={History}
      onPress={() => historyNavigate(navigation, { tab: 'collateral', subTab })}
      testID={testID}
    />
  );
}
