/** All content blocks that this app knows. The list only grows. */
import type { BlockDefinition } from "./base/BlockDefinition";
import { builtInBlocks } from "./builtInBlocks";

/** What a script from outside hands over. Its other fields travel along. */
export interface ExternalBlockRecord {
  blockDefinition: BlockDefinition;
  [field: string]: unknown;
}

export class ContentBlockList {
  readonly internalBlocks: BlockDefinition[] = [];
  readonly externalBlocks: ExternalBlockRecord[] = [];

  addInternalBlocks(...definitions: BlockDefinition[]): void {
    this.internalBlocks.push(...definitions);
  }

  addExternalBlocks(...records: ExternalBlockRecord[]): void {
    this.externalBlocks.push(...records);
  }

  getBlocks(includeExternal = true): BlockDefinition[] {
    return [...this.internalBlocks, ...(includeExternal ? this.getExternalBlocks() : [])];
  }

  getExternalBlocks(): BlockDefinition[] {
    return this.externalBlocks.map(({ blockDefinition }) => blockDefinition);
  }
}

export const contentBlockList = new ContentBlockList();
contentBlockList.addInternalBlocks(...builtInBlocks);
