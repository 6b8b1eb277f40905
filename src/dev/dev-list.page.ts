/*
 * Lists the keys of `showcases` as links. A key becomes the last part of the address `/dev/<key>`,
 * by which the showcase page finds the same entry again, so a new entry appears here without any
 * change to this page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';

import { showcases } from './showcases';

@Component({
  selector: 'dev-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [RouterLink],
  template: `
    <h1>Компоненты</h1>
    <nav>
      @for (name of names; track name) {
        <a [routerLink]="['/dev', name]">{{ name }}</a>
      }
    </nav>
  `,
  styles: `
    :host {
      padding: var(--space-6) var(--page-padding);
      overflow: auto;
      background: var(--background);
    }

    nav {
      max-width: 390px;
      margin-top: var(--space-4);
      overflow: hidden;
      background: var(--surface);
      border-radius: var(--radius-l);
      box-shadow: var(--shadow-1);
    }

    a {
      display: flex;
      align-items: center;
      min-height: var(--touch-target);
      padding: 0 var(--space-4);
      text-decoration: none;
    }

    a + a {
      border-top: 1px solid var(--border);
    }
  `,
})
export class DevListPage {
  /**
   * The values are functions that load a showcase; none is called here.
   */
  protected readonly names = Object.keys(showcases);
}
