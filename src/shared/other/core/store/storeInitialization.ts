// Loaded before anything else: opens the storage and hands it to the persisted stores.
import { zustandStorage } from '#/shared/other/utils/storage/storage';
import { storeInit } from './storeRuntime';

storeInit({ storage: zustandStorage });
