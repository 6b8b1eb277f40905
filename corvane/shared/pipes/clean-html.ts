import { dropForeignClasses } from 'corvane/core/utils/html.utils';

const words = (text: string) => new Set(text.split(/\s+/));

/** The allowed elements: for texts, lists, tables and pictures. */
const elements = words(
  `a abbr address article aside b bdi bdo big blockquote br caption center cite code col colgroup dd del details dfn div dl dt em
  figcaption figure font footer h1 h2 h3 h4 h5 h6 header hr i img ins kbd li main mark nav ol p pre q s samp section small span
  strike strong sub summary sup table tbody td tfoot th thead time tr tt u ul var wbr`,
);
/**
 * Elements that are removed with their content, as it is no text for a reader or has parsing rules of its own. All other elements are
 * removed without their content.
 */
const dropped = words(
  'applet audio base embed frame frameset head iframe link math meta noembed noframes noscript object plaintext script select style svg template textarea title video xmp',
);
const attributes = words(
  `align alt bgcolor border cellpadding cellspacing class color cols colspan datetime dir face height href lang open reversed role
  rowspan rules scope size span src start style target title type valign value width`,
);
const addresses = /^(https?|mailto|tel):$/;
const pictures = /^data:image\/(gif|jpe?g|png|webp)[;,]/i;

/** Keeps the formatting of some markup and removes everything that could run code, load a frame or cover the page. */
export function cleanHtml(html: string, hasPictures = true): string {
  // In a document that is never shown, nothing loads or runs.
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  if (!hasPictures) body.querySelectorAll('img').forEach((picture) => picture.remove());
  body.querySelectorAll('*').forEach(cleanElement);
  return body.innerHTML;
}

function cleanElement(element: Element): void {
  const name = element.localName;
  if (dropped.has(name)) return element.remove();
  if (!elements.has(name)) return element.replaceWith(...element.childNodes);

  for (const { name: attribute, value } of [...element.attributes]) {
    if (!attributes.has(attribute) || !isSafe(attribute, value)) element.removeAttribute(attribute);
  }
  dropForeignClasses(element);
  if (element.hasAttribute('style')) cleanStyle((element as HTMLElement).style);
  if (element.hasAttribute('target')) element.setAttribute('rel', 'noopener noreferrer');
}

function isSafe(attribute: string, value: string): boolean {
  if (attribute !== 'href' && attribute !== 'src') return true;
  if (attribute === 'src' && pictures.test(value)) return true;
  return addresses.test(protocolOf(value));
}

/** The protocol as the browser will read it, even when it is hidden by spaces or capital letters. */
function protocolOf(address: string): string {
  try {
    return new URL(address, document.baseURI).protocol;
  } catch {
    return '';
  }
}

function cleanStyle(style: CSSStyleDeclaration): void {
  for (const property of Array.from(style)) {
    const loads = /url\(|image-set\(/i.test(style.getPropertyValue(property));
    if (loads || property === 'position' || property.startsWith('--')) style.removeProperty(property);
  }
}
