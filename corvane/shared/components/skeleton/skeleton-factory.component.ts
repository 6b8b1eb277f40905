/*
 * Draws placeholders for one type of content, as many as the caller asks for. On init the quantity
 * becomes a list of indexes for the template to repeat over. The host is inert, so nobody can
 * click or focus the outline, and its `animated` class follows the signal of the shared service.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input, OnInit } from '@angular/core';

import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { SkeletonService } from './skeleton.service';
import { SkeletonType } from './skeleton-type';

/** The outline of content that is still loading. */
@Component({
  selector: 'app-skeleton-factory',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, NgTemplateOutlet],
  templateUrl: './skeleton-factory.component.html',
  styleUrl: './skeleton-factory.component.scss',
  host: { inert: '', '[class.animated]': 'skeletons.animated()' },
})
export class SkeletonFactoryComponent implements OnInit {
  @Input() type = SkeletonType.mailItem;
  /** Only its first value is used. */
  @Input() quantity = 1;

  /**
   * A template sees only the members of its class, so the enum needs a field here.
   */
  readonly skeletonType = SkeletonType;
  readonly items: number[] = [];

  constructor(readonly skeletons: SkeletonService) {}

  ngOnInit(): void {
    this.fillItems();
  }

  fillItems(): void {
    // A quantity of 3 gives 0, 1, 2, and 0 leaves the list empty. The indexes are appended, so
    // this has to run once per component.
    for (let index = 0; index < this.quantity; index++) this.items.push(index);
  }
}
