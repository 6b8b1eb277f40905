/*
 * Renders one labelled state for each name in SkeletonType, with three skeletons of that type, so
 * a new member appears without a change here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { SkeletonFactoryComponent } from 'corvane/shared/components/skeleton/skeleton-factory.component';
import { SkeletonType } from 'corvane/shared/components/skeleton/skeleton-type';
import { DevStateComponent } from '../dev-state.component';

@Component({
  selector: 'skeletons-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DevStateComponent, SkeletonFactoryComponent],
  template: `
    @for (name of names; track name) {
      <dev-state [name]="name"><app-skeleton-factory [type]="types[name]" [quantity]="3" /></dev-state>
    }
  `,
})
export class SkeletonsShowcaseComponent {
  protected readonly types = SkeletonType;
  /**
   * A numeric enum's object also has reverse keys such as "0"; Number turns those into numbers, so
   * the filter drops them and keeps names.
   */
  protected readonly names = Object.keys(SkeletonType).filter((name) => isNaN(Number(name))) as (keyof typeof SkeletonType)[];
}
