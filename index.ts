// The order matters: persisted stores need an open storage before any module uses them.
import '#/shared/other/core/store/storeInitialization';
import { registerRootComponent } from 'expo';
import { App } from '#/app/App';
import { supportAuthHandlerTask } from '#/app/supportAuthHandlerTask';
import { chunkLoadingInstall } from '#/platform/chunkLoading';
import { headlessTaskRegister } from '#/platform/headlessTask';
import { notificationsRegisterBackgroundHandler } from '#/shared/notifications/notificationsDataMessage';
import { codePushRegisterBinaryAssetResolver } from '#/shared/other/codePush/codePushRegisterBinaryAssetResolver';

chunkLoadingInstall();
codePushRegisterBinaryAssetResolver();
notificationsRegisterBackgroundHandler();
registerRootComponent(App);
headlessTaskRegister('SupportAuthHandler', supportAuthHandlerTask);
