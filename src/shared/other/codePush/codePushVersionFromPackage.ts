import type { ScriptPackage } from '#/platform/scriptPackages';

type Described = Pick<ScriptPackage, 'label' | 'description'>;

/** The version that a package's description ends with, "… (v12)", or its label. */
export function codePushVersionFromPackage(pkg: Described | null | undefined): string | null {
  if (!pkg) return null;
  return /\((v\d+)\)\s*$/.exec(pkg.description)?.[1] ?? pkg.label;
}
