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

/** What stands inside the body of an HTML page, such as the page of the bank's firewall. */
export function extractHtmlBody(page: string | null | undefined): string {
  return new DOMParser().parseFromString(page ?? '', 'text/html').body.innerHTML.trim();
}

function toLink(address: string): string {
  const href = /^https?:/i.test(address) ? address : `http://${address}`;
  return `<a target="_blank" href="${escapeHtml(href)}">${escapeHtml(address)}</a>`;
}

/** A text area of a document that is never shown reads character references and nothing else: no picture loads, no handler runs. */
function decodeReferences(text: string): string {
  const area = document.implementation.createHTMLDocument('').createElement('textarea');
  area.innerHTML = text;
  return area.value;
}
