/*
 * Renders a menu from plain data and reports which row was chosen. The parent passes blocks of
 * rows, and a click on a row emits its `link`. The component doesn't navigate, so the parent has
 * to open the address. Titles, captions and notes are translation keys, translated in the
 * template.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';

export interface PageLink {
  /**
   * Also the key by which the template tracks the rows, so captions should differ within a block.
   */
  caption: string;
  icon: Icons;
  /**
   * Emitted unchanged on a click; the row isn't rendered as an anchor with an `href`.
   */
  link: string;
  /** Explains the page if its name isn't enough. */
  note?: string;
}

/**
 * The type parameter lets a menu keep further fields on its rows, while the component reads only
 * those of `PageLink`.
 */
export interface LinkBlock<T extends PageLink = PageLink> {
  /**
   * Without a title the block is rendered with no heading above its rows.
   */
  title?: string;
  /**
   * Shown in the order of the array; only rows that follow another one get a border on top.
   */
  rows: T[];
}

/** The menu of a section: links to its pages, in blocks with headings. */
@Component({
  selector: 'app-link-blocks',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ContainerWithShadowComponent, CustomIconComponent, TranslatePipe],
  template: `
    @for (block of blocks; track block.title) {
      <app-container-with-shadow>
        @if (block.title) {
          <h2>{{ block.title | translate }}</h2>
        }
        @for (row of block.rows; track row.caption) {
          <app-container-with-arrow (click)="choose.emit(row.link)">
            <span class="row">
              <app-custom-icon color="var(--brand)" width="24" height="24" [name]="row.icon" />
              <span>
                {{ row.caption | translate }}
                @if (row.note) {
                  <small>{{ row.note | translate }}</small>
                }
              </span>
            </span>
          </app-container-with-arrow>
        }
      </app-container-with-shadow>
    }
  `,
  styles: `
    @use 'corvane/core/styles/looks';

    :host {
      display: contents;
    }

    app-container-with-shadow {
      padding-block: var(--space-1);
    }

    h2 {
      padding: var(--space-3) 0 var(--space-1);
    }

    app-container-with-arrow + app-container-with-arrow {
      border-top: 1px solid var(--border);
    }

    .row {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-height: var(--touch-target);
      overflow-wrap: anywhere;
    }

    app-custom-icon {
      @include looks.icon-tile;
    }
  `,
})
export class LinkBlocksComponent {
  /**
   * Required from the parent; the empty array is just the value before the first binding and
   * renders nothing.
   */
  @Input({ required: true }) blocks: LinkBlock[] = [];
  /** Emits the address of the chosen page. */
  @Output() readonly choose = new EventEmitter<string>();
}
