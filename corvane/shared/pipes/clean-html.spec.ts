/*
 * Compares the output of cleanHtml with exact strings: formatting it allows has to come back
 * unchanged, and other markup has to lose just the parts that are not allowed.
 */
import { cleanHtml } from './clean-html';

describe('cleanHtml', () => {
  it.each([
    ['<b style="color: red;">Важно</b><br>'],
    ['<mark>Ром</mark>ашка &amp; Ко'],
    ['<ul><li>100 <span class="currency rub">a</span></li></ul>'],
    ['<a href="https://bank.example/terms">Условия</a>'],
    ['<a href="tel:+78000000000">Звонок</a>'],
    ['<img src="data:image/png;base64,AAAA" alt="">'],
  ])('keeps the formatting of %s', (html) => {
    // The input is also the expected output, so a case must be written the way the browser
    // serialises it, with double quotes and a semicolon after the last style.
    expect(cleanHtml(html)).toBe(html);
  });

  // Elements such as script vanish with their content, while an unknown one such as bank-note
  // leaves its children, which are cleaned in turn.
  it.each([
    ['<img src="x" onerror="steal()">', '<img src="x">'],
    ['<a href=" java\nscript:steal()">x</a>', '<a>x</a>'],
    ['<a href="data:text/html,<script>steal()</script>">x</a>', '<a>x</a>'],
    ['a<script>steal()</script>b', 'ab'],
    ['<div class="ion-page">x</div>', '<div>x</div>'],
    ['<svg><a xlink:href="javascript:steal()"><text>x</text></a></svg>', ''],
    ['<math><mtext><table><mglyph><style><!--</style><img title="--&gt;&lt;img src=1 onerror=steal()&gt;">', ''],
    ['<iframe srcdoc="<script>steal()</script>"></iframe>', ''],
    ['<form action="https://evil.example"><input name="password">PIN</form>', 'PIN'],
    ['<bank-note onclick="steal()"><b onclick="steal()">x</b></bank-note>', '<b>x</b>'],
    [
      '<div style="position: fixed; color: red; background-image: url(https://evil.example/a.png);">x</div>',
      '<div style="color: red;">x</div>',
    ],
    [
      '<a href="https://bank.example/" target="_blank">x</a>',
      '<a href="https://bank.example/" target="_blank" rel="noopener noreferrer">x</a>',
    ],
  ])('makes %s harmless', (html, expected) => {
    expect(cleanHtml(html)).toBe(expected);
  });
});
