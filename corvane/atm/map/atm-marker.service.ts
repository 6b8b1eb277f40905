/*
 * Supplies the pictures, colours and sizes for the map's markers. The base class holds fixed
 * values, while the mobile one looks each value up in AtmModuleOptions through read and falls back
 * to a default. Its getters look at every access, so options set after the service was created
 * still count.
 */
import { Injectable } from '@angular/core';

import { getProp } from 'corvane/core/utils/object.utils';
import { AtmModuleOptions } from '../options/atm-module.options';
import { markerImages } from './marker-images';

/** The pictures on the map. */
@Injectable({ providedIn: 'root' })
export class AtmMarkerService {
  readonly marker_atm_normal: string = markerImages.atm;
  readonly marker_atm_active: string = markerImages.atmActive;
  readonly marker_branch_normal: string = markerImages.green;
  readonly marker_branch_active: string = markerImages.active;
  readonly cluster_normal: string = markerImages.cluster;
  readonly cluster_active: string = markerImages.clusterActive;
  /**
   * The same 33 by 43 as the box in which the cluster picture is drawn.
   */
  readonly cluster_size_x: number = 33;
  readonly cluster_size_y: number = 43;
}

/** Pictures that tell open offices from closed ones. The bank's options may replace them. */
@Injectable({ providedIn: 'root' })
export class AtmMarkerMobileService extends AtmMarkerService {
  get marker_open(): string {
    return this.read('markerSettings.image.open', markerImages.gray);
  }

  get marker_close(): string {
    return this.read('markerSettings.image.close', markerImages.green);
  }

  get marker_active(): string {
    return this.read('markerSettings.image.active', markerImages.active);
  }

  get color_open(): string {
    return this.read('clusterSettings.color.open', '#64b65b');
  }

  get color_close(): string {
    return this.read('clusterSettings.color.close', '#818181');
  }

  get marker_size_x(): number {
    return this.read('markerSettings.size.x', 34);
  }

  get marker_size_y(): number {
    return this.read('markerSettings.size.y', 34);
  }

  /**
   * The path starts at a field of AtmImageOptions and is plain text, so renaming a field there
   * silently brings back the defaults. With a size of { x: 40 }, marker_size_x is 40 and
   * marker_size_y stays 34.
   */
  private read<T>(path: string, fallback: T): T {
    return getProp(AtmModuleOptions.Instance.AtmImageOptions, path, fallback) ?? fallback;
  }
}
