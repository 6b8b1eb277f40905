/*
 * Loads a picture as a blob through ImageLoader and shows it by an object URL, either in an image
 * element it creates or as the host's background. A start happens on init and on each later change
 * of src: it drops the former request and URL, may show the fallback as a placeholder, and then
 * loads. Loaded pictures and fallbacks go through setImage(), which emits load. The exception is
 * an image the browser can't show, whose src is swapped for the fallback without an event.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  EventEmitter,
  Input,
  OnChanges,
  OnDestroy,
  OnInit,
  Output,
  Renderer2,
  SimpleChanges,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular';
import { Subscription } from 'rxjs';

import { ImageLoader } from './image-loader';
import { ImageLoaderConfig } from './image-loader-config';

/** The inputs that set styles of a background picture. */
const styles = {
  display: 'display',
  height: 'height',
  width: 'width',
  backgroundSize: 'background-size',
  backgroundRepeat: 'background-repeat',
} as const;

/** A picture whose address needs the user's authorisation. */
@Component({
  selector: 'img-loader',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IonSpinner],
  template: `
    @if (isLoading && !element) {
      <ion-spinner name="dots" aria-hidden="true" />
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: inline-block;
    }

    :host ::ng-deep > img {
      display: block;
      max-width: 100%;
    }
  `,
})
export class ImgLoader implements OnInit, OnChanges, OnDestroy {
  @Input() src?: string | null;
  @Input() fallbackUrl?: string;
  @Input() fallbackAsPlaceholder: boolean;
  /** With false the picture is always loaded again, by an address that differs each time. */
  @Input() cache = true;
  /** Shows the picture as an image element instead of the host's background. */
  @Input('useImg') _useImg: boolean;
  @Input() display?: string;
  @Input() height?: string;
  @Input() width?: string;
  @Input() backgroundSize?: string;
  @Input() backgroundRepeat?: string;
  @Output() readonly load = new EventEmitter<ImgLoader>();

  isLoading = true;
  element?: HTMLElement;

  private _request?: Subscription;
  /**
   * At most one object URL is held at a time, and _drop() releases it.
   */
  private _objectUrl?: string;
  /** The fallback has already been tried for the current address. */
  private _isFallback = false;

  constructor(
    private readonly _host: ElementRef<HTMLElement>,
    private readonly _renderer: Renderer2,
    private readonly _imageLoader: ImageLoader,
    config: ImageLoaderConfig,
  ) {
    // The defaults are set in the constructor, before Angular assigns the inputs, so a bound input
    // overrides them.
    this._useImg = config.useImg;
    this.fallbackUrl = config.fallbackUrl;
    this.fallbackAsPlaceholder = config.fallbackAsPlaceholder;
    this.backgroundSize = config.backgroundSize;
    this.backgroundRepeat = config.backgroundRepeat;
  }

  ngOnInit(): void {
    this._start();
  }

  ngOnChanges({ src }: SimpleChanges): void {
    // The first change is left to ngOnInit(), otherwise the picture would be loaded twice. Changes
    // of other inputs alone don't start a new load.
    if (src && !src.firstChange) this._start();
  }

  ngOnDestroy(): void {
    this._drop();
  }

  processImageUrl(address: string): string {
    if (this.cache !== false) return address;
    // For example, "/a" becomes "/a?" and needs no further separator, while "/a?b=1" still gets an
    // "&" before the parameter.
    const query = address.includes('?') ? address : `${address}?`;
    return `${query}${/[?&]$/.test(query) ? '' : '&'}cache_buster=${Date.now()}`;
  }

  setImage(address: string, stopLoading = true): void {
    // Set before the event, so listeners see the right state: a placeholder is reported as still
    // loading.
    this.isLoading = !stopLoading;
    if (this._useImg) this._setElement(address);
    else this._setBackground(address || this.fallbackUrl || '');
    // Tells that the address has been set, not that the browser has finished drawing the picture.
    this.load.emit(this);
  }

  private _start(): void {
    // Comes first so that a late answer for the former address can't replace the new picture.
    this._drop();
    this.isLoading = true;
    if (this.fallbackAsPlaceholder && this.fallbackUrl) this.setImage(this.fallbackUrl, false);
    // Without src, a fallback already shown as the placeholder isn't set again. Just the flag
    // drops, with no second event.
    if (this.src) this._load(this.src);
    else if (!this.fallbackAsPlaceholder && this.fallbackUrl) this.setImage(this.fallbackUrl);
    else this.isLoading = false;
  }

  private _load(address: string): void {
    this._request = this._imageLoader.load(this.processImageUrl(address)).subscribe({
      next: (picture) => {
        this._objectUrl = URL.createObjectURL(picture);
        this.setImage(this._objectUrl);
      },
      error: () => {
        // Without a fallback the loading state ends and no load event is sent.
        if (this.fallbackUrl) this.setImage(this.fallbackUrl);
        else this.isLoading = false;
      },
    });
  }

  private _setElement(address: string): void {
    // The image element is created once and reused for later addresses, so it has a single error
    // listener.
    if (!this.element) {
      const image: HTMLImageElement = this._renderer.createElement('img');
      image.alt = '';
      this._renderer.listen(image, 'error', () => this._showFallback(image));
      this._renderer.appendChild(this._host.nativeElement, image);
      this.element = image;
    }
    // Worked out anew for each address, so a new picture may use the fallback again, while a
    // fallback set directly already counts as tried.
    this._isFallback = address === this.fallbackUrl;
    this._renderer.setAttribute(this.element, 'src', address);
  }

  /** Tries the fallback only once, as a missing one would cause errors without end. */
  private _showFallback(image: HTMLImageElement): void {
    // With the native file system available, a broken picture is left as it is.
    if (!this.fallbackUrl || this._isFallback || this._imageLoader.nativeAvailable) return;
    this._isFallback = true;
    this._renderer.setAttribute(image, 'src', this.fallbackUrl);
  }

  private _setBackground(address: string): void {
    const { nativeElement: host } = this._host;
    // Having an element also hides the spinner in the template.
    this.element = host;
    for (const [input, style] of Object.entries(styles) as [keyof typeof styles, string][]) {
      // Empty inputs are skipped and leave the host's existing style untouched.
      if (this[input]) this._renderer.setStyle(host, style, this[input]);
    }
    // Writes quotes, backslashes and line breaks as CSS escapes, so they can't end the quoted
    // string: "a'b" becomes "a\27 b". The space after the code ends the escape; without it the "b"
    // would be read as another hex digit.
    const quoted = address.replace(/['\\\n]/g, (character) => `\\${character.charCodeAt(0).toString(16)} `);
    this._renderer.setStyle(host, 'background-image', `url('${quoted}')`);
  }

  private _drop(): void {
    this._request?.unsubscribe();
    // An object URL keeps its blob in memory until it is revoked. The request is cancelled first,
    // so it can't create another one afterwards.
    if (this._objectUrl) URL.revokeObjectURL(this._objectUrl);
    this._objectUrl = undefined;
  }
}
