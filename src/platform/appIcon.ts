import { siteStorage } from './siteStorage';

// The icon of the app on the home screen. A browser takes it from the page's manifest, and asks the
// user before it changes the icon of an installed app.

const KEY = 'page/icon';
const DEFAULT = 'default';
const NAMES = ['dark', 'light', 'neon', 'garland'];

/** The icon that the default stands for, once the app has named it. */
let standard = DEFAULT;

function linkSet(rel: string, address: string): void {
  const link = document.querySelector<HTMLLinkElement>(`link[rel=${rel}]`);
  if (link && link.getAttribute('href') !== address) link.href = address;
}

/** The address of an icon's picture. */
export function appIconSource(name: string): string {
  return name === DEFAULT ? '/icons/icon.svg' : `/icons/${name}.svg`;
}

function iconShow(chosen: string): void {
  const name = chosen === DEFAULT ? standard : chosen;
  const isDefault = name === DEFAULT;
  linkSet('icon', appIconSource(name));
  linkSet('manifest', isDefault ? '/manifest.webmanifest' : `/icons/${name}.webmanifest`);
  linkSet('apple-touch-icon', `/icons/${isDefault ? 'icon' : name}-maskable-512.png`);
}

function iconGet(): string {
  const name = siteStorage.get(KEY) ?? DEFAULT;
  return NAMES.includes(name) ? name : DEFAULT;
}

async function iconChange(name: string = DEFAULT): Promise<void> {
  if (name !== DEFAULT && !NAMES.includes(name)) throw new Error(`No icon "${name}"`);
  siteStorage.set(KEY, name);
  iconShow(name);
}

/** The page's own icon is the same in every region; this says which one it stands for here. */
export function appIconDefaultSet(name: string): void {
  standard = name;
  iconShow(iconGet());
}

/** Without a name, the default icon comes back. */
export const AppIconModule = {
  getIcon: async (): Promise<string> => iconGet(),
  changeIcon: iconChange,
  changeIconWithoutModal: iconChange,
};
