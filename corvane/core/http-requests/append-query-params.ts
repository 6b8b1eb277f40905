/** The address with the parameters in its query. Unset ones are left out; a list gives its name once for each item. */
export function appendQueryParams(url: string, params?: object): string {
  const pairs = Object.entries(params ?? {})
    .flatMap(([name, value]) => [value].flat().map((item) => [name, item]))
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`);
  if (!pairs.length) return url;
  const joint = !url.includes('?') ? '?' : /[?&]$/.test(url) ? '' : '&';
  return url + joint + pairs.join('&');
}
