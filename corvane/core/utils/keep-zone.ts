/** The part of zone.js that is needed here. */
declare const Zone: { current: { wrap<T extends (...params: never[]) => void>(callback: T, source: string): T } };

/** For the listener of a native plugin, which calls back outside Angular's zone: what it begins there would never be drawn. */
export function keepZone<T extends (...params: never[]) => void>(listener: T): T {
  return Zone.current.wrap(listener, 'plugin');
}
