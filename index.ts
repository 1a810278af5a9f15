// The order matters: `import()` must find its files, and persisted stores need an open storage,
// before any module uses them.
import '#/platform/chunkLoading';
import '#/shared/other/core/store/storeInitialization';
import { registerRootComponent } from 'expo';
import { App } from '#/app/App';
import { supportAuthHandlerTask } from '#/app/supportAuthHandlerTask';
import { headlessTaskRegister } from '#/platform/headlessTask';
import { notificationsRegisterBackgroundHandler } from '#/shared/notifications/notificationsDataMessage';
import { codePushRegisterBinaryAssetResolver } from '#/shared/other/codePush/codePushRegisterBinaryAssetResolver';

codePushRegisterBinaryAssetResolver();
notificationsRegisterBackgroundHandler();
registerRootComponent(App);
headlessTaskRegister('SupportAuthHandler', supportAuthHandlerTask);
