import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';

export interface PageLink {
  caption: string;
  icon: Icons;
  link: string;
}

export interface LinkBlock<T extends PageLink = PageLink> {
  title?: string;
  rows: T[];
}

/** Ways to other pages, in blocks with headings. */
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
              {{ row.caption | translate }}
            </span>
          </app-container-with-arrow>
        }
      </app-container-with-shadow>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    h2 {
      margin-bottom: var(--space-1);
    }

    .row {
      display: flex;
      gap: var(--space-4);
      align-items: center;
    }
  `,
})
export class LinkBlocksComponent {
  @Input({ required: true }) blocks: LinkBlock[] = [];
  /** The address of the page. */
  @Output() readonly choose = new EventEmitter<string>();
}
