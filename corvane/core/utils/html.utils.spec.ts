/*
 * Checks how markup becomes text and text becomes links, including input that tries to run a
 * script or leave an attribute.
 */
import { createTextLinks, htmlToPlaintext } from './html.utils';

describe('markup', () => {
  it.each([
    ['<p title="a > b">Счёт &amp;&nbsp;карта</p>', 'Счёт &\u00a0карта'],
    ['До<script>\nalert(1)\n</SCRIPT> и после', 'До и после'],
    ['5 < 6 &lt;b&gt;', '5 < 6 <b>'],
    ['', ''],
    [undefined, undefined],
  ])('reads the text of %j', (html, text) => expect(htmlToPlaintext(html)).toBe(text));

  it('loads and runs nothing of what it reads', () => {
    const run = vi.fn();
    vi.stubGlobal('run', run);
    // No ">" closes the tag, so the tag pattern leaves it there and the whole string reaches the
    // step that decodes references.
    htmlToPlaintext('<img src="x" onerror="run()" &lt;svg onload=run()&gt;');
    expect(run).not.toHaveBeenCalled();
  });

  it('links web addresses and escapes everything else', () => {
    expect(createTextLinks('См. https://bank.ru/?a=1&b=2\nили WWW.bank.ru, но не mail@www.ru')).toBe(
      'См. <a target="_blank" href="https://bank.ru/?a=1&amp;b=2">https://bank.ru/?a=1&amp;b=2</a>\n' +
        'или <a target="_blank" href="http://WWW.bank.ru,">WWW.bank.ru,</a> но не mail@www.ru',
    );
    expect(createTextLinks('<img> http://x"onclick="run()')).toBe(
      '&lt;img&gt; <a target="_blank" href="http://x&quot;onclick=&quot;run()">http://x&quot;onclick=&quot;run()</a>',
    );
    expect(createTextLinks(undefined)).toBe('');
  });
});
