/*
 * Draws one showcase, chosen by the `name` in the address. The constructor takes the name and
 * starts `_load`, which finds the loader, awaits the module and fills either `components` or
 * `failure`; the template draws whichever came. Until then only the header with the way back and
 * the languages is seen.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, reflectComponentType, Type } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';

import { showcases } from './showcases';

/** Draws all components that a showcase exports, at the width of a phone. */
@Component({
  selector: 'dev-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [NgComponentOutlet, RouterLink],
  template: `
    <div class="phone">
      <header>
        <a routerLink="/dev">‹ {{ name }}</a>
        @for (option of languages; track option) {
          <button type="button" [attr.aria-pressed]="option === language" (click)="speak(option)">{{ option }}</button>
        }
      </header>
      @for (component of components; track component) {
        <ng-container *ngComponentOutlet="component" />
      }
      @if (failure) {
        <p>{{ failure }}</p>
      }
    </div>
  `,
  styles: `
    :host {
      overflow: auto;
      background: var(--border);
    }

    .phone {
      position: relative;
      width: 390px;
      max-width: 100%;
      min-height: 100%;
      margin: 0 auto;
      background: var(--background);
    }

    header {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      padding: 0 var(--page-padding);
      font: var(--font-small);
      color: var(--text-muted);
      border-bottom: 1px dashed var(--border-strong);
    }

    a {
      flex: 1;
      line-height: var(--touch-target);
      text-decoration: none;
    }

    button {
      min-width: var(--touch-target);
      min-height: var(--touch-target);
      text-align: center;
    }

    button[aria-pressed='true'] {
      font-weight: 700;
      color: var(--brand);
    }

    p {
      padding: var(--page-padding);
      color: var(--danger);
    }
  `,
})
export class DevShowcasePage {
  protected readonly name: string;
  protected readonly languages = ['ru', 'en'];
  /**
   * Anything but 'en', also a missing entry, counts as Russian, so exactly one of the two buttons
   * is pressed.
   */
  protected readonly language = localStorage.getItem('lang') === 'en' ? 'en' : 'ru';
  protected components: Type<unknown>[] = [];
  protected failure = '';

  constructor(route: ActivatedRoute) {
    this.name = route.snapshot.params['name'];
    // A constructor can't await, so the header is drawn first and the components follow.
    void this._load();
  }

  /** Loads the page again, as the app reads its language only when it starts. */
  protected speak(language: string): void {
    // Must precede the reload, as the new page takes its `language` from there.
    localStorage.setItem('lang', language);
    location.reload();
  }

  private async _load(): Promise<void> {
    const load = showcases[this.name];
    // The name comes from the address, so it may match no showcase.
    if (!load) {
      this.failure = `Нет файла src/dev/showcase/${this.name}.showcase.ts`;
      return;
    }
    // A class is a function at run time, so this drops exported constants and objects.
    const exports = Object.values(await load()).filter((value): value is Type<unknown> => typeof value === 'function');
    // For a function or class that isn't a component the result is null, so exported helpers
    // aren't drawn.
    this.components = exports.filter((value) => reflectComponentType(value));
  }
}
