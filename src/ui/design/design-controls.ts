import type { CSSProperties } from 'react';
import type { DesignLabel } from '../../content/texts/design-labels';

/** A row of a design panel: which value of the subject it shows, and what it changes there. */
export type DesignControl<Subject> = {
  label: DesignLabel;
  /** Shares its line with another one. Each keeps its side, so that nothing jumps when one of them goes. */
  half?: 'start' | 'end';
  /** Not always of use. */
  isShown?: (subject: Subject) => boolean;
} & (
  | ({ kind: 'range'; min: number; max: number; step?: number } & Value<Subject, number>)
  | ({ kind: 'colour' } & Value<Subject, string>)
  | ({ kind: 'check' } & Value<Subject, boolean>)
  | ({
      kind: 'choice';
      options: readonly DesignOption[];
      /** Its options say what they are about; the label is for those who can't see them. */
      isBare?: boolean;
    } & Value<Subject, string>)
);

interface Value<Subject, Type> {
  read: (subject: Subject) => Type;
  write: (value: Type, subject: Subject) => Partial<Subject>;
}

export interface DesignOption {
  value: DesignLabel;
  /** For options that show what they do. */
  style?: CSSProperties;
}

type NameOf<Subject, Type> = { [Name in keyof Subject]-?: Subject[Name] extends Type ? Name : never }[keyof Subject];

/** Makes rows that show one field of the subject, and change just that. */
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
