export type XmlValue = string | XmlObject | XmlValue[];
export interface XmlObject {
  [name: string]: XmlValue;
}

/**
 * An XML text as an object: elements by name, several of one name as a list, attributes as `@name`,
 * an element of text alone as that text.
 */
export function parseXml(text: string): XmlObject {
  const page = new DOMParser().parseFromString(text, 'text/xml');
  const root = page.documentElement;
  if (!root || page.querySelector('parsererror')) throw new Error('The answer is no XML');
  return { [root.nodeName]: readElement(root) };
}

function readElement(element: Element): XmlValue {
  const text = element.textContent?.trim() ?? '';
  if (!element.children.length && !element.attributes.length) return text;

  const values = new Map<string, XmlValue>();
  for (const { name, value } of element.attributes) values.set(`@${name}`, value);
  for (const child of element.children) {
    const value = readElement(child);
    const earlier = values.get(child.nodeName);
    values.set(child.nodeName, earlier === undefined ? value : Array.isArray(earlier) ? [...earlier, value] : [earlier, value]);
  }
  if (!element.children.length && text) values.set('#text', text);
  return Object.fromEntries(values);
}
