/*
 * Keeps the bank's own marker pictures, sizes and colours. They arrive as marker and cluster but
 * are stored as markerSettings and clusterSettings, the names by which AtmMarkerMobileService
 * finds them. Until they are set, that service uses its defaults.
 */
import { groupOr } from 'corvane/core/options/option-kinds';

/** `open` and `close` are for offices that are open or closed now. */
export interface AtmMarkerSettings {
  image?: { open?: string; close?: string; active?: string };
  size?: { x?: number; y?: number };
}

export interface AtmClusterSettings {
  color?: { open?: string; close?: string };
}

export interface IAtmImageOptions {
  marker?: AtmMarkerSettings;
  cluster?: AtmClusterSettings;
}

export class AtmImageOptions {
  markerSettings?: AtmMarkerSettings;
  clusterSettings?: AtmClusterSettings;

  setOptions(options?: IAtmImageOptions | null): void {
    if (!options) return;
    this.markerSettings = groupOr(this.markerSettings, options.marker);
    this.clusterSettings = groupOr(this.clusterSettings, options.cluster);
  }
}
