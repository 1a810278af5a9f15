let scale: number | undefined;

/**
 * How much larger than designed the browser draws texts: 2 for somebody who reads at 200 %. It enlarges
 * fonts and lines, but no other length; boxes that hold text should grow by themselves (`minHeight`),
 * and what must know its height beforehand multiplies by this.
 */
export function textScale(): number {
  if (scale === undefined) {
    const probe = document.createElement('div');
    probe.style.cssText = 'font-size:100px;line-height:100px;position:absolute;visibility:hidden';
    probe.textContent = '0';
    document.body.append(probe);
    scale = probe.offsetHeight / 100 || 1;
    probe.remove();
  }
  return scale;
}
