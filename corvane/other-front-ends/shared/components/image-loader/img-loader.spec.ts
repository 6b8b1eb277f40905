/*
 * Checks the picture component by the load events it emits and by the src of its image element.
 * create() replaces ImageLoader by a mock that answers synchronously with a blob or an error, so
 * results can be read right after detectChanges(). The cases cover placeholders, fallbacks,
 * background pictures and addresses that avoid the cache.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular';
import { Observable, of, throwError } from 'rxjs';

import { ImageLoader } from './image-loader';
import { ImageLoaderConfig } from './image-loader-config';
import { ImgLoader } from './img-loader';

describe('ImgLoader', () => {
  function create(inputs: Record<string, unknown>, answer: Observable<Blob> = of(new Blob())) {
    // All blobs get the same address, so the tests can compare src with a literal.
    URL.createObjectURL = () => 'blob:picture';
    URL.revokeObjectURL = vi.fn();
    const load = vi.fn<(address: string) => Observable<Blob>>(() => answer);
    TestBed.configureTestingModule({
      providers: [provideIonicAngular(), ImageLoaderConfig, { provide: ImageLoader, useValue: { load, nativeAvailable: false } }],
    });
    const fixture = TestBed.createComponent(ImgLoader);
    const shown: string[] = [];
    // Subscribes before the first detectChanges(), as the component may already emit in
    // ngOnInit(). Each entry joins the address with the loading state at that moment.
    fixture.componentInstance.load.subscribe(({ element, isLoading }) =>
      shown.push(`${element?.getAttribute('src') ?? element?.style.backgroundImage} ${isLoading ? 'loading' : 'ready'}`),
    );
    // setInput() makes Angular call ngOnChanges(), which a plain assignment to the instance would
    // not do.
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
    return {
      fixture,
      loader: fixture.componentInstance,
      load,
      shown,
      image: fixture.nativeElement.querySelector('img') as HTMLImageElement,
    };
  }

  // The last column lists the load events in order. With no address at all there is no event, yet
  // isLoading must still end as false.
  it.each([
    ['the picture', { src: '/a' }, ['blob:picture ready']],
    ['the fallback first', { src: '/a', fallbackUrl: 'f.svg', fallbackAsPlaceholder: true }, ['f.svg loading', 'blob:picture ready']],
    ['the fallback alone', { fallbackUrl: 'f.svg' }, ['f.svg ready']],
    ['nothing', {}, []],
    ['a background', { useImg: false, fallbackUrl: 'f.svg' }, ['url("f.svg") ready']],
  ])('shows %s', (_, inputs, shown) => {
    const { loader, ...result } = create(inputs);
    expect(result.shown).toEqual(shown);
    expect(loader.isLoading).toBe(false);
  });

  it('shows the fallback when the bank refuses, and tries a missing one once', () => {
    const { shown, image } = create(
      { src: '/a', fallbackUrl: 'f.svg' },
      throwError(() => new Error()),
    );
    expect(shown).toEqual(['f.svg ready']);

    // The spy starts after the fallback has been set, so it would catch just a write caused by the
    // error events.
    const setAttribute = vi.spyOn(image, 'setAttribute');
    image.dispatchEvent(new Event('error'));
    image.dispatchEvent(new Event('error'));
    expect(setAttribute).not.toHaveBeenCalled();
  });

  it('replaces a broken picture by the fallback, once for each address', () => {
    const { fixture, image } = create({ src: '/a', fallbackUrl: 'f.svg' });
    // The second round proves that a new address allows the fallback again: /b fails after /a has
    // already used it.
    for (const src of ['/b', '/c']) {
      image.dispatchEvent(new Event('error'));
      expect(image.getAttribute('src')).toBe('f.svg');
      fixture.componentRef.setInput('src', src);
      fixture.detectChanges();
      expect(image.getAttribute('src')).toBe('blob:picture');
    }
  });

  // The cases are an address without a query, one with a query, and one whose trailing separator
  // must not be doubled.
  it.each([
    ['/a', /^\/a\?cache_buster=\d+$/],
    ['/a?b=1', /^\/a\?b=1&cache_buster=\d+$/],
    ['/a?b=1&', /^\/a\?b=1&cache_buster=\d+$/],
  ])('makes %s unique', (address, expected) => {
    const { load } = create({ src: address, cache: false });
    expect(load.mock.calls[0][0]).toMatch(expected);
  });
});
