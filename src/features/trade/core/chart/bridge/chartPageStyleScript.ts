/** Runs in the chart page. A chart that draws itself in a frame of its own loses its scale switches. */
export const CHART_PAGE_STYLE_SCRIPT = `(() => {
  const page = document.querySelector('iframe')?.contentDocument;
  if (!page) return;
  const style = page.createElement('style');
  style.textContent = '.price-axis__modeButtons { display: none !important; }';
  page.head.append(style);
})();`;
