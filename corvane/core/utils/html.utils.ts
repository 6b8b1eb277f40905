const references: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

/** Makes a text safe between tags and inside quoted attributes. */
export function escapeHtml(text: string | null | undefined): string {
  return (text ?? '').replace(/[&<>"']/g, (character) => references[character]);
}

/** The text of a piece of markup. It is a text, not markup: "&lt;b&gt;" gives "<b>". */
export function htmlToPlaintext<T extends string | null | undefined>(html: T): T | string {
  if (!html) return html;

  const text = html.replace(/<script\b[^]*?<\/script[^>]*>/gi, '').replace(/<\/?[a-z](?:"[^"]*"|'[^']*'|[^'">])*>/gi, '');
  return decodeReferences(text);
}

/** A text with its web addresses as links; everything else in it is escaped. */
export function createTextLinks(text: string | null | undefined): string {
  return (text ?? '')
    .split(/(\s+)/)
    .map((word) => (/^(https?:\/\/|www\.)./i.test(word) ? toLink(word) : escapeHtml(word)))
    .join('');
}

/** The classes that a text of the server may use: the font of the ruble sign, and bold text. */
const textClasses = ['currency', 'rub', 'textBold'];

/** Removes all other classes from a text of the server: one of the app's own classes could lay the text over the whole screen. */
export function dropForeignClasses(element: Element): void {
  const kept = [...element.classList].filter((name) => textClasses.includes(name));
  if (kept.length) element.setAttribute('class', kept.join(' '));
  else element.removeAttribute('class');
}

/** The content of an HTML page's body, such as the page of the bank's firewall. */
export function extractHtmlBody(page: string | null | undefined): string {
  return new DOMParser().parseFromString(page ?? '', 'text/html').body.innerHTML.trim();
}

function toLink(address: string): string {
  const href = /^https?:/i.test(address) ? address : `http://${address}`;
  return `<a target="_blank" href="${escapeHtml(href)}">${escapeHtml(address)}</a>`;
}

/** Decodes character references in a text area of a document that is never shown: there no picture loads and no script runs. */
function decodeReferences(text: string): string {
  if (!text.includes('&')) return text;
  const area = document.implementation.createHTMLDocument('').createElement('textarea');
  area.innerHTML = text;
  return area.value;
}
