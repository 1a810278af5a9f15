import { createHash, createSign, type KeyObject } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { zipSync } from 'fflate';
import { BUILD_VERSION } from '#/shared/env/core/buildInfo';
import { updateKey, updateKeyMake } from './updateKey';

/** The signature's place in a package. */
const SIGNATURE_FILE = '.codepushrelease';
const encoder = new TextEncoder();

export type UpdateDraft = {
  /** Folder whose files are published. */
  folder: string;
  /** Files that differ from the folder's. */
  files?: Record<string, string>;
  /** "broken" arrives damaged, "forged" carries another key's signature. */
  flaw?: 'broken' | 'forged' | 'unsigned';
};

type Package = { hash: string; content: Uint8Array };

export function filesRead(folder: string): Record<string, Uint8Array> {
  const names = readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile() && !entry.name.endsWith('.map'))
    .map((entry) => join(entry.parentPath, entry.name));
  return Object.fromEntries(
    names.map((name) => [
      name.slice(folder.length).replaceAll('\\', '/').replace(/^\//, ''),
      new Uint8Array(readFileSync(name)),
    ]),
  );
}

const sha256 = (content: string | Uint8Array) => createHash('sha256').update(content).digest('hex');

/** The hash of a package: that of the sorted list of its files, each with its own hash. */
function hashMake(files: Record<string, Uint8Array>): string {
  const lines = Object.entries(files).map(([name, content]) => `${name}:${sha256(content)}`);
  return sha256(JSON.stringify(lines.sort()));
}

function signatureMake(contentHash: string, key: KeyObject): string {
  const encode = (record: unknown) => Buffer.from(JSON.stringify(record)).toString('base64url');
  const claims = encode({ claimVersion: '1.0.0', contentHash });
  const content = `${encode({ alg: 'RS256', typ: 'JWT' })}.${claims}`;
  return `${content}.${createSign('RSA-SHA256').update(content).sign(key, 'base64url')}`;
}

/** Signs files for `key`, or for nobody, and packs them. */
export function packageMake(files: Record<string, Uint8Array>, key?: KeyObject): Package {
  const hash = hashMake(files);
  const signature = key && { [SIGNATURE_FILE]: encoder.encode(signatureMake(hash, key)) };
  return { hash, content: zipSync({ ...files, ...signature }, { level: 1 }) };
}

/**
 * What the update server serves: the package, and what it answers to phones with the version that the
 * package is for. Whoever withdraws the update changes `is_disabled` there, and keeps that answer for
 * those who run the package, under its hash.
 */
export function updateFilesMake({ hash, content }: Package): Record<string, string | Uint8Array> {
  const answer = {
    update_info: {
      is_available: true,
      is_disabled: false,
      label: hash.slice(0, 8),
      description: '',
      package_hash: hash,
      package_size: content.length,
      target_binary_range: BUILD_VERSION,
      download_url: `/updates/${hash}.zip`,
    },
  };
  return { [`${hash}.zip`]: content, [UPDATE_ANSWER]: JSON.stringify(answer, null, 2) };
}

/** The file with the answer. */
const UPDATE_ANSWER = `${BUILD_VERSION}.json`;

/** The script update on offer. */
export class Updates {
  readonly files: Record<string, string | Uint8Array> = {};

  publish({ folder, files: changed = {}, flaw }: UpdateDraft): Package {
    const files = filesRead(folder);
    for (const [name, text] of Object.entries(changed)) files[name] = encoder.encode(text);
    const key = flaw === 'forged' ? updateKeyMake() : updateKey();
    const { content, hash } = packageMake(files, flaw === 'unsigned' ? undefined : key);
    const sent = flaw === 'broken' ? content.subarray(0, content.length / 2) : content;
    Object.assign(this.files, updateFilesMake({ hash, content: sent }));
    return { hash, content: sent };
  }

  /** Takes back the newest, as the guide to a release has it: also for those who run it later on. */
  withdraw(): void {
    const answer = JSON.parse(String(this.files[UPDATE_ANSWER]));
    answer.update_info.is_disabled = true;
    const text = JSON.stringify(answer);
    const own = `${answer.update_info.package_hash}.json`;
    Object.assign(this.files, { [UPDATE_ANSWER]: text, [own]: text });
  }
}
