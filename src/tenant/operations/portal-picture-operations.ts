/*
 * Types the requests that upload and delete portal pictures; the delete operations are plain
 * commands without types of their own.
 */
import type { Command, Operation, Picture } from './operation';

export interface LogoOperations {
  upload: Operation<{ logo: Picture }, unknown>;
  delete: Command;
}

export interface TopImageListOperations {
  upload: Operation<{ topImage: { name: string; topImage: Picture[] } }, unknown>;
}

export interface TopImageOperations {
  delete: Command;
}
