let zoom: number | undefined;

/**
 * How much larger the phone draws all texts than the page says, as its user has set it. A size that has to fit into something is worked out
 * before that: divide it by this number.
 */
export function getTextZoom(): number {
  zoom ??= measure();
  return zoom;
}

function measure(): number {
  const line = Object.assign(document.createElement('div'), { textContent: '0' });
  line.style.cssText = 'position: absolute; visibility: hidden; font-size: 100px; line-height: 1';
  document.body.append(line);
  const { height } = line.getBoundingClientRect();
  line.remove();
  return height / 100 || 1;
}
