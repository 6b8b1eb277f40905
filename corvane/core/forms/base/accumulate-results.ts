import { Observable } from 'rxjs';

/** Collects the values of a stream and gives them as one list once it has been quiet for `time` milliseconds. */
export function accumulateResults<T>(source: Observable<T>, time: number): Observable<T[]> {
  return new Observable<T[]>((listener) => {
    let waiting: T[] = [];
    let timer: ReturnType<typeof setTimeout> | undefined;

    const emit = () => {
      const values = waiting;
      waiting = [];
      if (values.length) listener.next(values);
    };

    const subscription = source.subscribe({
      next: (value) => {
        waiting.push(value);
        clearTimeout(timer);
        timer = setTimeout(emit, time);
      },
      error: (error) => listener.error(error),
      complete: () => {
        emit();
        listener.complete();
      },
    });

    return () => {
      clearTimeout(timer);
      subscription.unsubscribe();
    };
  });
}
