// The component gallery: one sheet at a time, chosen by the address (?sheet=buttons&theme=dark).
import '@expo/metro-runtime';
import './galleryTexts';
import { registerRootComponent } from 'expo';
import { Suspense, use } from 'react';
import { Text } from 'react-native';
import { GalleryFrame } from './GalleryFrame';

type SheetModule = { default: () => React.ReactNode };

type Sheets = { (path: string): Promise<SheetModule>; keys(): string[] };
type Bundler = { context(folder: string, isDeep: boolean, names: RegExp, mode: 'lazy'): Sheets };

/**
 * In lazy mode a sheet's module runs only when it is asked for, so what one sheet does on import,
 * such as replacing the API runtime, does not touch the others.
 */
const sheets = (require as unknown as Bundler).context('./sheets', false, /\.tsx$/, 'lazy');
const params = new URLSearchParams(window.location.search);
const path = `./${params.get('sheet')}.tsx`;
/**
 * Started once, outside the components, because use() needs the same promise on each render.
 * Without ?sheet the path is ./null.tsx, which matches no key, so loading is null and Sheet lists
 * the paths instead.
 */
const loading = sheets.keys().includes(path) ? sheets(path) : null;

function Sheet() {
  if (!loading) return <Text>{sheets.keys().join('\n')}</Text>;
  const { default: Content } = use(loading);
  return <Content />;
}

function Gallery() {
  return (
    <GalleryFrame theme={params.get('theme') === 'light' ? 'light' : 'dark'}>
      <Suspense fallback={null}>
        <Sheet />
      </Suspense>
    </GalleryFrame>
  );
}

registerRootComponent(Gallery);
