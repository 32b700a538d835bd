import { inject, Injectable } from '@angular/core';
import { Logger } from '../logger';
import { asCamelCase } from '../tree/names';
import type { Data } from './entity-model';

/** Members that travel only while others have fitting values. All names are the service's. */
export interface ConstraintSet {
  when?: readonly WhenItem[];
}

interface WhenItem<Held = Condition> {
  /** The member that may have to go. Below the record, its path: names with blanks between them. */
  attributeName: string;
  condition: Held;
}

/** Such as "../type != 'lte'": the first "../" stands for what holds the member, each further one for a level above. */
type Condition = string | ComplexCondition;
type ComplexCondition = { or: readonly Condition[] } | { and: readonly Condition[] };

/** From the record that is checked down to what holds the member; nothing where the record lacks a level. */
type Levels = readonly (Data | undefined)[];

/** Takes out of a record what the service wouldn't have beside its other values. */
@Injectable({ providedIn: 'root' })
export class ConstraintsService {
  private readonly logger = inject(Logger);

  /** An AP has the settings of its own sort, and chooses its channels itself unless they are assigned. */
  static getApConstraints(): ConstraintSet {
    return {
      when: [
        { attributeName: 'ap-radio-customization', condition: "../type != 'lte'" },
        {
          attributeName: 'ap-radio-customization channel-selection-mode-2.4G',
          condition: "../manual-channel-assignment = 'false'",
        },
        {
          attributeName: 'ap-radio-customization channel-selection-mode-5G',
          condition: "../manual-channel-assignment = 'false'",
        },
        { attributeName: 'lte-customization', condition: "../type != 'wifi'" },
        { attributeName: 'bonjour-policy-rules', condition: "../type != 'lte'" },
      ],
    };
  }

  applyConstraints(record: Data, constraints: ConstraintSet): void {
    if (constraints.when) this.applyWhenConstrain(record, constraints.when);
  }

  /** One after the other: a later item sees what an earlier one has removed. */
  applyWhenConstrain(record: Data, items: readonly WhenItem[]): void {
    for (const { attributeName, condition } of items) {
      const names = attributeName.split(' ').map(asCamelCase);
      const member = names.pop()!;
      const levels: (Data | undefined)[] = [record];
      for (const name of names) levels.push(levels.at(-1)?.[name] as Data | undefined);
      const holder = levels.at(-1);
      if (holder && !this.holds(levels, { attributeName, condition })) Reflect.deleteProperty(holder, member);
    }
  }

  /** Contradicted only by a value that is there. */
  evaluate(levels: Levels, { attributeName, condition }: WhenItem<string>): boolean {
    const operator = ['!=', '='].find((sign) => condition.includes(sign));
    if (!operator) {
      this.logger.debug(`Constraints evaluation failed for ${attributeName}`);
      return true;
    }
    const climb = condition.split('../').length - 1;
    const { attributePart, valuePart } = this.splitCondition(condition.replaceAll('../', ''), operator);
    const value = levels.at(-Math.max(climb, 1))?.[attributePart];
    return !value || (String(value) === valuePart) === (operator === '=');
  }

  evaluateComplex(levels: Levels, { attributeName, condition }: WhenItem<ComplexCondition>): boolean {
    const holds = (part: Condition) => this.holds(levels, { attributeName, condition: part });
    return 'or' in condition ? condition.or.some(holds) : condition.and.every(holds);
  }

  splitCondition(condition: string, operator: string): { attributePart: string; valuePart: string } {
    const [name = '', value = ''] = condition.split(operator);
    return { attributePart: asCamelCase(name.trim()), valuePart: value.trim().replaceAll("'", '') };
  }

  private holds(levels: Levels, { attributeName, condition }: WhenItem): boolean {
    return typeof condition === 'string'
      ? this.evaluate(levels, { attributeName, condition })
      : this.evaluateComplex(levels, { attributeName, condition });
  }
}
