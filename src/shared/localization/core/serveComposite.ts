import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { i18n } from '#/shared/localization/core/i18n';
import { DURATION_SECOND } from '#/shared/time/duration';
import { localizationObjectMerge } from '../localizationObjectMerge';
import { LocalizationError } from './LocalizationError';
import { combinedEtag, getEtag, getEtagBody, getEtagTime, setEtagBody } from './localizationCache';
import { updateStorage } from './localizationCacheFetch';
import type { TranslationSet } from './translations';

const CHECK_INTERVAL = 10 * DURATION_SECOND;

type Download = { set: TranslationSet; validator: string };

/**
 * The texts of `addresses`, later over earlier, kept under `key`. What is cached is served at once
 * and checked in the background.
 */
export async function serveComposite(key: string, addresses: string[]): Promise<TranslationSet> {
  const { data: cached } = await getEtagBody(key);
  if (!cached) {
    const { set, validator } = await updateLocalizationStorage(addresses);
    await setEtagBody(validator, set, key);
    return set;
  }
  const checked = getEtagTime(key).data;
  if (!checked || Date.now() - checked > CHECK_INTERVAL) void refresh(key, addresses, cached);
  return cached;
}

async function refresh(key: string, addresses: string[], cached: TranslationSet): Promise<void> {
  const known = getEtag(key).data;
  const kept: Download = { set: cached, validator: known ?? String(Date.now()) };
  const { set, validator } = await updateLocalizationStorage(addresses).catch(() => kept);
  await setEtagBody(validator, set, key);

  // A server that names no version gets a new validator each time, also for the same texts.
  if (validator !== known && JSON.stringify(set) !== JSON.stringify(cached)) await textsRedraw();
}

/** Lets the running app show new texts. */
export async function textsRedraw(): Promise<void> {
  await i18n.reloadResources();
  eventBusEmit('localizationReload');
}

/** A missing file is no failure: a region needn't have texts of its own. */
async function updateLocalizationStorage(addresses: string[]): Promise<Download> {
  const results = await Promise.allSettled(addresses.map(updateStorage));
  for (const result of results) {
    if (result.status === 'rejected' && !isMissing(result.reason)) throw result.reason;
  }

  let set: TranslationSet = {};
  for (const [index, result] of results.entries()) {
    const next =
      result.status === 'fulfilled' ? result.value : (await getEtagBody(addresses[index]!)).data;
    set = localizationObjectMerge(set, next ?? {});
  }
  const validators = addresses.map((address) => getEtag(address).data);
  return { set, validator: combinedEtag(...validators) ?? String(Date.now()) };
}

function isMissing(error: unknown): boolean {
  return error instanceof LocalizationError && error.code === 404;
}
