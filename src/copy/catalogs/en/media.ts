/** Videos, stills, subtitles and channel posts. */
export const media = {
  'mediaLibrary.ifAFileStillFails': 'If a file still fails, save it again as an H.264 MP4 and upload that.',
  'mediaLibrary.copySpec': 'Copy guide',
  'mediaLibrary.videoSpecForEditor': 'Video guide for your editor',
  'mediaLibrary.passSpecToEditor': 'Working with an editor? Pass this guide on.',
  'mediaLibrary.uploadableVideos': 'Videos you can upload',
  'mediaLibrary.uploadLead': 'Most videos from a phone or an editing app can be uploaded as they are.',
  'mediaLibrary.labelLength': 'Length and size',
  'mediaLibrary.guideLength':
    'Up to {minutes} minutes and {size} per video. Split a longer video into parts.',
  'mediaLibrary.labelQuality': 'Quality',
  'mediaLibrary.guideQuality': 'Up to 4K. HD and Full HD are fine too.',
  'mediaLibrary.labelShape': 'Shape',
  'mediaLibrary.guideShape':
    'Landscape and portrait videos are accepted. Previews preserve the original aspect ratio. Select the content kind independently of the video shape.',
  'mediaLibrary.labelFrames': 'Frame rate',
  'mediaLibrary.guideFrames':
    'Up to {fps} frames a second. Video recorded with more, as slow motion is, needs saving again at {fps} or fewer.',
  'mediaLibrary.labelProcessing': 'Processing',
  'mediaLibrary.guideProcessing':
    'H.264, HEVC and ProRes originals are prepared for playback. You can upload even if your browser cannot open the original, and once processing ends you pick the preview and thumbnail frame in the editor.',

  'uploadDialog.trailerPlacement':
    'Appears before episode 1 and is not counted as an episode. It also plays in the home banner, where 16:9 and 15–30 seconds are recommended—not required for upload. Landscape and portrait videos are accepted.',
  'uploadDialog.kind': 'Kind',
  'uploadDialog.thisWorkAlreadyHasIts': 'This work already has its trailer.',
  'uploadDialog.theLineShownOverThe': 'The line shown over the Short',
  'uploadDialog.eGSayMyName': 'e.g. Say my name',
  'uploadDialog.eGOnSet': 'e.g. On set',
  'uploadDialog.eGMainTrailer': 'e.g. Main trailer',
  'uploadDialog.tellViewersAboutThisVideo': 'Tell viewers about this video',
  'uploadDialog.keepCaptionsAndTextOut':
    'Keep captions and text out of the bottom 15% of the frame. Buttons sit there.',
  'uploadDialog.transferFailed': 'The upload didn’t finish. Check your connection and try again.',
  'uploadDialog.retryTransfer': 'Retry upload',
  'uploadDialog.chooseAnotherVideo': 'Choose another video',
  'uploadDialog.titleInVideo':
    "Check that the work's title is shown in the video. The Korea Media Rating Board checks the title in the video during rating.",
  'uploadDialog.titleInVideoName': 'Work title: {title}',

  'uploadKind.titleOf': '{kind} title',
  'uploadKind.descOf': '{kind} description',

  'uploadStills.thumbnail': 'Thumbnail',
  'uploadStills.stillsTakenFromTheVideo': 'Stills taken from the video',
  'uploadStills.previewAndVideoStillsAre': 'Preview and video stills are ready once the video is processed.',
  'uploadStills.yourImage': 'Your image',
  'uploadStills.upload': 'Upload',

  'processedVideoStills.videoStillsWillBeAvailable':
    'Video stills will be available once the video is processed.',
  'processedVideoStills.couldNotLoadTheStill': 'Could not load the still. Try again.',

  'videoShape.verticalNote':
    'This is a vertical video. It keeps its original shape when it plays. For a main trailer shown in the home banner, a wide 16:9 video is recommended.',
  'videoShape.squareNote':
    'This is a square video. It keeps its original shape when it plays. For a main trailer shown in the home banner, a wide 16:9 video is recommended.',

  'thumbnailFormat.wide': 'A 16:9 landscape image · 1280×720 or larger · JPEG or PNG',
  'thumbnailFormat.vertical': 'A 9:16 portrait image · 720×1280 or larger · JPEG or PNG',

  'artworkUsage.thumbnail':
    'The image in the episode list. Without it the list shows the episode number instead.',
  'artworkUsage.videoThumbnail':
    'The card image for this trailer or short, and the player’s poster frame. Without it the card shows the work’s poster or a placeholder.',

  'bannerPreview.endBeyondDuration': "The preview end must not exceed the selected video's duration.",

  'subtitleEditor.title': 'Edit subtitles',
  'subtitleEditor.close': 'Close',
  'subtitleEditor.add': 'Add subtitle',
  'subtitleEditor.addBelow': 'Add a subtitle below {n}',
  'subtitleEditor.remove': 'Delete subtitle {n}',
  'subtitleEditor.removed': 'Subtitle deleted',
  'subtitleEditor.restored': 'Subtitle restored',
  'subtitleEditor.startEarlier': 'Move subtitle {n} start 1 second earlier',
  'subtitleEditor.startLater': 'Move subtitle {n} start 1 second later',
  'subtitleEditor.endEarlier': 'Move subtitle {n} end 1 second earlier',
  'subtitleEditor.endLater': 'Move subtitle {n} end 1 second later',
  'subtitleEditor.fixEnd': 'End 1.5 seconds after the start',
  'subtitleEditor.fixVideoEnd': 'End when the video ends',
  'subtitleEditor.issues': 'Fix {count} before saving',
  'subtitleEditor.empty': 'No subtitles yet',
  'subtitleEditor.emptyHint': 'Upload an SRT or VTT file, or write the first subtitle.',
  'subtitleEditor.write': 'Write subtitles',
  'subtitleEditor.machineNotice':
    'This is an auto-translated draft. Check the marked lines. Once you save an edit it becomes your subtitles, and it is no longer re-translated when the original changes.',
  'subtitleEditor.autoWaiting': 'Add {lang} subtitles and this language is translated automatically.',
  'subtitleEditor.autoWorking': 'Translating the {lang} subtitles. They appear here when done.',
  'subtitleEditor.autoGoSource': 'Go to {lang} subtitles',
  'subtitleEditor.undo': 'Undo',
  'subtitleEditor.redo': 'Redo',
  'subtitleEditor.options': 'More options',
  'subtitleEditor.download': 'Download as SRT',
  'subtitleEditor.modeGroup': 'Editing mode',
  'subtitleEditor.modeLines': 'One by one',
  'subtitleEditor.modeText': 'All as text',
  'subtitleEditor.textLabel': 'Subtitle text',
  'subtitleEditor.pauseTyping': 'Pause the video while typing',
  'subtitleEditor.shortcuts': 'Keyboard shortcuts',
  'subtitleEditor.keyPlay': 'Play or pause',
  'subtitleEditor.keyBack': 'Back 1 second',
  'subtitleEditor.keyForward': 'Forward 1 second',
  'subtitleEditor.keyAdd': 'Add a subtitle here',
  'subtitleEditor.keySave': 'Save',
  'subtitleEditor.ok': 'OK',
  'subtitleEditor.play': 'Play',
  'subtitleEditor.pause': 'Pause',
  'subtitleEditor.playCue': 'Play subtitle {n}',
  'subtitleEditor.zoomIn': 'Zoom in',
  'subtitleEditor.zoomOut': 'Zoom out',
  'subtitleEditor.lane': 'Subtitle timeline',
  'subtitleEditor.laneEmpty': 'No subtitles on the timeline yet',
  'subtitleEditor.block': 'Subtitle {n}, {start} to {end}: {text}. Move it with the arrow keys.',
  'subtitleEditor.blank': 'Empty subtitle',
  'subtitleEditor.addLast': 'Add a subtitle at the end',
  'subtitleEditor.tooLong': 'This runs past two rows on screen. Split the subtitle.',
  'subtitleEditor.longCount': '{count} subtitles run past two rows',
  'subtitleEditor.preview': 'Viewer preview · {lang}',
  'subtitleEditor.deleteLanguage': 'Delete {lang} subtitles',
  'subtitleEditor.restoreAuto': 'Go back to the auto translation',
  'subtitleEditor.restoreAgain': 'Bring back the auto translation',
  'subtitleEditor.restoreTitle': 'Go back to the auto translation for {lang}?',
  'subtitleEditor.restoreBody':
    'Your {lang} subtitles are deleted and translated again from the {source} subtitles. It takes a few minutes.',
  'subtitleEditor.restoreDone': 'Translating {lang} again. It appears here in a few minutes.',
  'subtitleEditor.autoDeleted':
    'The auto translation for this language was deleted. Bring it back to translate the {source} subtitles again.',
  'subtitleEditor.autoDeletedState': 'Auto translation deleted',
  'subtitleEditor.restoreFailed': "Couldn't go back to the auto translation for {lang}.",
  'subtitleEditor.deleteFailed': "Couldn't delete the {lang} subtitles.",
  'subtitleEditor.tryLater': 'Try again in a moment.',
  'subtitleEditor.retry': 'Try again',
  'subtitleEditor.dismiss': 'Close this message',
  'subtitleEditor.textGuideTitle': 'One line is one subtitle',
  'subtitleEditor.textGuideKeep':
    "Line 3 keeps subtitle 3's time, so this is the quickest way to fix wording or typos.",
  'subtitleEditor.textGuideAdd':
    'Extra lines become new subtitles at the end; set their times in One by one.',
  'subtitleEditor.textGuideMove':
    'A line added or deleted in the middle moves the lines below it to a different time.',
  'subtitleEditor.textCountSame': '{lines} lines, the same as the {cues} subtitles. Only the words change.',
  'subtitleEditor.textCountMore':
    '{lines} lines, {diff} more than the {cues} subtitles: the extra lines are added at the end.',
  'subtitleEditor.textCountLess':
    '{lines} lines, {diff} fewer than the {cues} subtitles: the last {diff} subtitles will be removed.',
  'subtitleEditor.openEditor': 'Open subtitle editor',
  'subtitleEditor.leaveTitle': 'Leave without saving?',
  'subtitleEditor.leaveBody': 'Subtitle changes you haven’t saved will be lost.',
  'subtitleEditor.leaveAction': 'Leave',
  'subtitleEditor.keepEditing': 'Keep editing',
  'subtitleEditor.replaceFile': 'Replace with a file',

  'subtitleEditorDialog.theVideoPreviewCouldNot':
    'The video preview could not be loaded. You can still edit the subtitles.',
  'subtitleEditorDialog.theVideoPreviewIsNot':
    'The video preview is not ready yet. You can still edit the subtitles.',

  'subtitleCueEditor.viewThisSegment': 'View this segment',

  'subtitleNudge.missingHead':
    '{count, plural, one {{count} episode has no original subtitles} other {{count} episodes have no original subtitles}}',
  'subtitleNudge.missingBody': 'Other languages can only be auto-translated from original subtitles.',
  'subtitleNudge.missingBodyNoAuto': 'Add them so more viewers can follow your story.',
  'subtitleNudge.missingWhere':
    '{count, plural, one {It is in {count} work.} other {They are in {count} works.}}',
  'subtitleNudge.pendingHead':
    '{count, plural, one {{count} original subtitle is not published} other {{count} original subtitles are not published}}',
  'subtitleNudge.pendingBody':
    'Subtitles for {work} are saved. Publish your changes so viewers can see them.',
  'subtitleNudge.addAction': 'Add subtitles',
  'subtitleNudge.publishAction': 'Publish changes',
  'subtitleNudge.snooze': 'Remind me in 2 weeks',
  'subtitleNudge.filterMissing': 'No original subtitles · {count}',
  'subtitleNudge.emptyHead': 'Every episode has original subtitles',

  'subtitleRevert.action': 'Revert to public subtitles',
  'subtitleRevert.title': 'Revert to the public subtitles?',
  'subtitleRevert.body':
    'The subtitles go back to what viewers see now. Every line changed since publishing is removed, saved or not.',

  'episodeSubtitles.savedPressPublishNowTo': 'Saved. Press Publish now to show the subtitles to viewers.',
  'episodeSubtitles.discardEdits': 'Discard edits',
  'episodeSubtitles.discardYourEdits': 'Discard your edits?',
  'episodeSubtitles.thePublicSubtitlesAreKept':
    'The public subtitles are kept. Unsaved edits to this draft are also discarded.',
  'episodeSubtitles.deleteThisLanguage': 'Delete this language',
  'episodeSubtitles.loadingSubtitles': 'Loading subtitles…',
  'episodeSubtitles.reloadSavedSubtitles': 'Reload saved subtitles',
  'episodeSubtitles.subtitles': 'Subtitles',
  'episodeSubtitles.putAFileInEach': 'Put a file in each language, or write the subtitles yourself.',
  'episodeSubtitles.addLanguage': 'Add language',

  'contentPosts.filter': 'Posts',

  'postCompose.loadingTheWorksStills': 'Loading the work’s stills…',
  'postCompose.bodyTooLong': 'The body is too long. Keep it within {max} characters (now {current}).',
  'postCompose.leaveUnsaved':
    'Leave without publishing? What you wrote will be lost unless you saved a draft.',

  'postCover.pickTitle': 'Choose a thumbnail',
  'postCover.pickHint': 'Pick one of the images in your post.',
  'postCover.use': 'Use as thumbnail',
  'postCover.clear': 'Clear thumbnail',

  'postDraft.badge': 'Draft',
  'postDraft.empty': 'No drafts yet',
  'postDraft.moved': 'Moved to drafts',
  'postDraft.contentCount': '{videos} videos · {posts} posts · {drafts} drafts',
  'postDraft.untitled': 'Untitled',
  'postDraft.startedOn': 'Started {date}',

  'postImage.upload': 'Upload images',
  'postImage.uploadFormats': "JPG, PNG · several at once · kept in the work's library",
  'postImage.uploading': 'Uploading {n} / {total}',
  'postImage.uploaded': "Uploaded {n} · kept in the work's library",
  'postImage.uploadRejected': '{name} is not a JPG or PNG',
  'postImage.layoutLabel': 'Layout · for two or more images',
  'postImage.layoutSingle': 'One by one',
  'postImage.layoutSeamless': 'Seamless (webtoon)',
  'postImage.layoutSquare': 'Square grid',
  'postImage.layoutTile': 'Tiles',
  'postImage.layoutSlides': 'Slides',
  'postImage.sizeLabel': 'Size',
  'postImage.pickedGroup': '{n} picked · one {layout} block',
  'postImage.groupAdded': 'Added {n} images as one {layout} block',
  'postImage.narrower': 'Narrower (5%)',
  'postImage.wider': 'Wider (5%)',
  'postImage.widthPercent': '{n}%',
  'postImage.order': 'Order',
  'postImage.moveEarlier': 'Move earlier',
  'postImage.moveLater': 'Move later',
  'postImage.previous': 'Previous image',
  'postImage.next': 'Next image',
  'postImage.counter': '{current} / {total}',
  'postImage.zoomIn': 'View larger',
  'postImage.slideDeleted': 'Removed 1 image from the slides',
  'postImage.groupDeleted': 'Removed the image group',
  'postImage.bundleImageDeleted': 'Removed 1 image from the group',
  'postImage.removeImage': 'Remove image',
  'postImage.removeGroup': 'Remove group',
  'postImage.deleteUndone': 'Images restored',
  'postImage.removeSlide': 'Remove from slides',

  'originalCommentDialog.showSpoiler': 'Show spoiler',
} as const
