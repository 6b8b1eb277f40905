/*
 * Renders the icon component with different inputs and checks the resulting SVG: its size, the
 * stroke of each path and that an unknown name draws nothing. The expected values come from the
 * real drawings, so changing the size or colours of `client`, `scan` or `add` can break these
 * tests.
 */
import { TestBed } from '@angular/core/testing';

import { CustomIconComponent } from './custom-icon.component';
import { Icons } from './icons';

describe('CustomIconComponent', () => {
  // Inputs are set before the first change detection, and those left out keep the component's
  // defaults. Returns null when no SVG was drawn.
  function draw(inputs: Record<string, unknown>): SVGElement | null {
    const fixture = TestBed.createComponent(CustomIconComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
    return fixture.nativeElement.querySelector('svg');
  }

  // `client` is drawn as 24 by 22, and a width of 0 or an empty height counts as not given, so
  // that size remains. `scan` stays at 40 by 40 although a width of 64 is asked for.
  it.each([
    ['its own size', { name: Icons.client, width: 0, height: '' }, ['24', '22']],
    ['the size that the page gives', { name: Icons.client, width: 32, height: '32' }, ['32', '32']],
    ['a fixed size', { name: Icons.scan, width: 64 }, ['40', '40']],
  ])('takes %s', (_, inputs, size) => {
    const svg = draw(inputs);
    expect([svg?.getAttribute('width'), svg?.getAttribute('height')]).toEqual(size);
  });

  it('paints the parts that take a colour and no others', () => {
    // Leaving `color` out differs from passing null: without it the default grey applies, while
    // null replaces that default.
    const paints = (color?: string | null) =>
      [...(draw({ name: Icons.add, ...(color === undefined ? {} : { color }) })?.children ?? [])].map((path) =>
        path.getAttribute('stroke'),
      );
    expect(paints()).toEqual(['#808080', 'var(--brand)']);
    expect(paints('#3db296')).toEqual(['#3db296', 'var(--brand)']);
    // With null the first path gets no stroke attribute at all, while the second keeps the colour
    // written in its drawing.
    expect(paints(null)).toEqual([null, 'var(--brand)']);
  });

  it('shows nothing for a name outside the set', () => {
    // Every plain object inherits `constructor`, so a simple lookup by name would find a function
    // here. The component accepts only the set's own keys.
    expect(draw({ name: 'constructor' })).toBeNull();
  });
});
