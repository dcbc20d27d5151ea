interface Watched {
  isNear: boolean;
  tell: (isNear: boolean) => void;
}

/**
 * Tells the parts of a long page when they come near the visible area, and when they are far from it again.
 */
export class VisibilityTracker {
  /** The distance from the visible area, in points, up to which a part counts as near. */
  reach = 0;
  private frame: HTMLElement | undefined;
  private readonly parts = new Map<HTMLElement, Watched>();

  watch(part: HTMLElement, tell: Watched['tell']): () => void {
    this.parts.set(part, { isNear: false, tell });
    return () => this.parts.delete(part);
  }

  lookAgain(): void {
    if (this.frame) this.look(this.frame);
  }

  look(frame: HTMLElement): void {
    this.frame = frame;
    const { top, bottom } = frame.getBoundingClientRect();
    for (const [part, watched] of this.parts) {
      const at = part.getBoundingClientRect();
      const isNear = at.bottom > top - this.reach && at.top < bottom + this.reach;
      if (isNear === watched.isNear) continue;
      watched.isNear = isNear;
      watched.tell(isNear);
    }
  }
}
