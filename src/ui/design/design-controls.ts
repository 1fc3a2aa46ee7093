import type { CSSProperties } from 'react';
import type { DesignLabel } from '../../content/texts/design-labels';

/** A row of a design panel, with the value it shows and the change it makes. */
export type DesignControl<Subject> = {
  label: DesignLabel;
  /** Shares its line with another row. Each keeps its side, so that the layout is stable when one is hidden. */
  half?: 'start' | 'end';
  /** Hides the row when it doesn't apply. */
  isShown?: (subject: Subject) => boolean;
} & (
  | ({ kind: 'range'; min: number; max: number; step?: number } & Value<Subject, number>)
  | ({ kind: 'colour' } & Value<Subject, string>)
  | ({ kind: 'check' } & Value<Subject, boolean>)
  | ({
      kind: 'choice';
      options: readonly DesignOption[];
      /** The options are self-explanatory; the label is only for screen readers. */
      isBare?: boolean;
    } & Value<Subject, string>)
);

interface Value<Subject, Type> {
  read: (subject: Subject) => Type;
  write: (value: Type, subject: Subject) => Partial<Subject>;
}

interface DesignOption {
  value: DesignLabel;
  /** For options that show their effect. */
  style?: CSSProperties;
}

type NameOf<Subject, Type> = { [Name in keyof Subject]-?: Subject[Name] extends Type ? Name : never }[keyof Subject];

/** Creates rows for single fields of a subject. */
export function controlsOf<Subject>() {
  const field = <Type>(name: keyof Subject): Value<Subject, Type> => ({
    read: (subject) => subject[name] as Type,
    write: (value) => ({ [name]: value }) as Partial<Subject>,
  });
  type Control = DesignControl<Subject>;
  return {
    range(name: NameOf<Subject, number>, label: DesignLabel, min: number, max: number, step = 1): Control {
      return { kind: 'range', label, min, max, step, ...field<number>(name) };
    },
    colour(name: NameOf<Subject, string>, label: DesignLabel): Control {
      return { kind: 'colour', label, ...field<string>(name) };
    },
    check(name: NameOf<Subject, boolean>, label: DesignLabel): Control {
      return { kind: 'check', label, ...field<boolean>(name) };
    },
    choice(
      name: NameOf<Subject, string>,
      label: DesignLabel,
      options: readonly DesignOption[],
      isBare = false,
    ): Control {
      return { kind: 'choice', label, options, isBare, ...field<string>(name) };
    },
  };
}
